/*
 * Seals a request's content in an envelope, posts it and reports how the transfer stands.
 * SendIEnumerator keeps what Transfer returns in m_webInstance, then hands the request to
 * WebRequestManager. The status methods read that field alone, and fall back to defaults once
 * OnDispose clears it.
 */
using System.Collections;
using System.Globalization;

namespace Game.Network;

/// <summary>A request that travels as an enciphered envelope.</summary>
public class BaseWebRequest : BaseRequest
{
    public BaseWebRequest(string url = "", Dict? content = null, BaseResponse? response = null)
        : base(url, content, response) { }

    const string URL_TOKEN_FORMAT = "{0}?token={1}";

    /// <summary>The present send.</summary>
    protected WebTransfer? m_webInstance { get; set; }

    protected override IEnumerator SendIEnumerator()
    {
        try
        {
            m_webInstance = Transfer();
        }
        catch (Exception e)
        {
            // Sealing or posting threw, so the request fails here and isn't handed to
            // WebRequestManager.
            CloudReport.LogCodeException($"{GetCommand()}_Send:{e}");
            OnDealFail();
            yield break;
        }
        WebRequestManager.Instance.AppendHttp(this);
    }

    protected virtual WebTransfer Transfer()
    {
        var form = Envelope.ToForm(ContentString(out var token));
        if (!QuillmoreSettings.SetRequestHeaderJson) return WebTransfer.Post(url, form, timeOut);
        // The changed url stays with the request; this check keeps a resend from adding a second
        // token.
        if (!url.Contains("?token=", StringComparison.Ordinal))
            url = string.Format(CultureInfo.InvariantCulture, URL_TOKEN_FORMAT, url, token);
        return WebTransfer.Post(url, form, timeOut, "application/json");
    }

    /// <summary>The content in a fresh envelope: each send has a time stamp and keys of its own.</summary>
    protected string ContentString(out string token)
    {
        // Read once for both uses: the receiver rebuilds the content key from the envelope's uid
        // and timestamp, so uid "7" at 1000 needs the MD5 of "71000" on both sides.
        var (uid, now) = (AccountManager.Instance.uid, TimeUtils.CurrentServerTimeMilliSeconds());
        token = Envelope.Token(uid, now);
        return WebRequestManager.Instance.Envelope.SealRequest(GetCommand(), uid, now, Json.Write(content));
    }

    public override void OnDispose()
    {
        m_webInstance?.Dispose();
        m_webInstance = null;
    }

    public override bool isDone() => m_webInstance is { IsDone: true };
    /// <summary>
    /// No transfer counts as an error, so OnResponse then takes the failure path.
    /// </summary>
    public override bool isError() => m_webInstance is null or { IsError: true };
    public override bool isUnreachable() => m_webInstance is { Unreachable: true };
    public override string Error() => m_webInstance?.Error ?? "";
    public override long GetRespondCode() => m_webInstance?.Status ?? 0;
    public override byte[]? GetDownLoadData() => m_webInstance?.Bytes;
    public override string? GetDownLoadText() => m_webInstance?.Text;
    public override float Progress() => m_webInstance?.Progress ?? 0;
}
