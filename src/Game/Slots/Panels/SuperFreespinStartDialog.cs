namespace Game.Slots.Panels;

/// <summary>Also tells which boosts the free spins have.</summary>
public class SuperFreespinStartDialog : FreespinStartDialog
{
    /// <summary>Pictures for a boost that is met, and for one that isn't.</summary>
    public string ok = "", notOk = "";

    public override void SetFreespinNum(int spinNum) =>
        MonoFun.FindTextAndSetText(Node, "Animation/Count", $"{spinNum}");
    public void InitBuff(List<bool> buffList) => FeatureDialogs.ShowBoosts(Node, buffList, ok, notOk);
}
