/*
 * Sends a request's content as a sealed form and answers questions about the transfer.
 * SendIEnumerator builds the transfer and hands the request to WebRequestManager, and the
 * overrides below read their answers from m_webInstance. Without a transfer, before a send or
 * after OnDispose, those overrides fall back to fixed values.
 */
using System.Collections;
using Game.Platform;

namespace Game.Core;

/// <summary>A request that travels as an enciphered envelope.</summary>
public class BaseWebRequest : BaseRequest
{
    public BaseWebRequest(string url = "", Dict? content = null, BaseResponse? response = null) : base(url, content, response) { }

    /// <summary>The present send.</summary>
    protected WebTransfer? m_webInstance { get; set; }

    /// <summary>
    /// Sealing and creating the transfer can throw. The failure is then reported and handled at
    /// once, and the request isn't appended, since it has no new transfer to wait for.
    /// </summary>
    protected override IEnumerator SendIEnumerator()
    {
        try
        {
            m_webInstance = Transfer();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"{GetCommand()}_Send:{e}");
            OnDealFail();
            yield break;
        }
        WebRequestManager.Instance.AppendHttp(this);
    }

    /// <summary>
    /// A subclass can override this to send differently and still use ContentString for the
    /// envelope.
    /// </summary>
    protected virtual WebTransfer Transfer() => WebTransfer.Post(url, Envelope.ToForm(ContentString()), timeOut);

    /// <summary>The content in a fresh envelope: each send has a time stamp and keys of its own.</summary>
    protected string ContentString() => WebRequestManager.Instance.Envelope.SealRequest(
        GetCommand(), AccountManager.Instance.uid, TimeUtils.CurrentServerTimeMilliSeconds(), Json.Write(content));

    public override void OnDispose()
    {
        m_webInstance?.Dispose();
        m_webInstance = null;
    }

    public override bool isDone() => m_webInstance is { IsDone: true };
    /// <summary>
    /// No transfer counts as an error but not as done, so the two answers aren't opposites.
    /// </summary>
    public override bool isError() => m_webInstance is null or { IsError: true };
    public override string Error() => m_webInstance?.Error ?? "";
    public override long GetRespondCode() => m_webInstance?.Status ?? 0;
    public override byte[]? GetDownLoadData() => m_webInstance?.Bytes;
    public override string? GetDownLoadText() => m_webInstance?.Text;
    public override float Progress() => m_webInstance?.Progress ?? 0;
}
