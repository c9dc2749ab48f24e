namespace Game.Network;

/// <summary>Redeems a gift link.</summary>
/// <param name="info">The link's parameters. They come from outside, so the fields that every request carries are
/// written over them.</param>
public sealed class RedeemRewards(Dict info)
    : BaseWebRequest(QMConfig.getAccountURL() + "redeemRewards", Content(info), new RedeemRewardsResponse())
{
    static Dict Content(Dict info)
    {
        var content = new Dict(info);
        content.Remove(Envelope.RequestId);
        return content;
    }

    public sealed class RedeemRewardsResponse : MessageRespond
    {
        public override void OnSuccessed(BaseRequest request)
        {
            IsResponseSuccess = true;
            if (DictionaryUtil.GetIntByKey(userData, "code", 400) == 400) INotices.Current.OpenGiftExpired();
            else GameHooks.TakeRewards(userData!, true, null);
        }
    }
}
