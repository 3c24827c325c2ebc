/** The lower side of a printer, and what of its label is to be typed. */
export const PrinterNumberPicture = ({ hasKey }: { hasKey: boolean }) => (
  <svg
    viewBox="0 0 350 190"
    role="img"
    aria-label={hasKey ? '机身号和密钥在打印机底部标签上' : '机身号在打印机底部标签上'}
  >
    <rect x="10" y="10" width="330" height="170" rx="16" fill="#4b5563" />
    <rect x="40" y="32" width="270" height="126" rx="6" fill="#fff" />
    <g fill="#d1d5db">
      <rect x="56" y="48" width="110" height="10" rx="3" />
      <rect x="56" y="66" width="80" height="8" rx="3" />
      <path d="M246 46h48v48h-48zm8 8v14h14V54zm18 0v14h14V54zm-18 18v14h14V72zm20 2h12v12h-12z" />
    </g>
    <g fill="none" stroke="#d41f15" stroke-width="2">
      <rect x="52" y="92" width="180" height="24" rx="4" />
      {hasKey && <rect x="52" y="124" width="180" height="24" rx="4" />}
    </g>
    <g fill="#333" font-size="14">
      <text x="60" y="109">
        机身号 SN：2225…
      </text>
      {hasKey && (
        <text x="60" y="141">
          密钥 KEY：k1…
        </text>
      )}
    </g>
  </svg>
);
