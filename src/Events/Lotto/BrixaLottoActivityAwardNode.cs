namespace Events.Lotto;

/// <summary>The picture of the game cards that the board holds now.</summary>
public sealed class BrixaLottoActivityAwardNode : Component
{
    protected override void Created() =>
        MonoFun.SetImage_Texture(Get<Image>(),
            TypeUtil.LoadAwardIconByName(AwardNodeManager.Instance.IndieGameWildCard ?? "HCoins"));
}
