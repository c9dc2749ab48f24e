namespace Events.Medals;

/// <summary>Asks for the player's medals in all machines.</summary>
public sealed class MachineMedalRequest : BaseWebRequest
{
    /// <param name="getConfig">The table of the medals' levels is wanted too.</param>
    public MachineMedalRequest(bool getConfig, IRequestEvent? answered) : base(
        QMConfig.getAccountURL() + "getMedalInfo", new Dict { ["getMedalConfig"] = getConfig },
            new MachineMedalResponse()) =>
        SetRequestCallBack(answered);
}

/// <summary>Opens the pick game, or reports its multiplier.</summary>
public sealed class MedalBonusGameRequest : BaseWebRequest
{
    public MedalBonusGameRequest(Dict para, IRequestEvent? answered) :
        base(QMConfig.getAccountURL() + "medalBonusGame", new Dict(para), new MachineMedalResponse()) =>
        SetRequestCallBack(answered);
}

public sealed class MachineMedalResponse : CallbackResponse
{
    public override void OnSuccessed(BaseRequest request)
    {
        MedalManager.Instance.ParsePersonalMedalData(userData);
        base.OnSuccessed(request);
    }
}
