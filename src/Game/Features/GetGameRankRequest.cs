namespace Game.Features;

/// <summary>Asks for the standings of an event. The caller reads the reply.</summary>
public sealed class GetGameRankRequest : BaseWebRequest
{
    public const string GameType_Key = "GameType", getGameRank_Key = "getGameRank";

    /// <param name="extra">Further fields; they win over the request's own.</param>
    public GetGameRankRequest(string gameType, IRequestEvent? webRequest, Dict? extra = null) :
        base(QMConfig.getAccountURL() + getGameRank_Key, new Dict { [GameType_Key] = gameType }, new CallbackResponse())
    {
        SetRequestCallBack(webRequest);
        foreach (var (key, value) in extra ?? []) content[key] = value;
    }
}
