export { callServer } from './http/call_server';
export { HttpRequest } from './http/http_request';
export { HttpResponse } from './http/http_response';
export { isRefusal, ServiceError } from './http/service_error';
