namespace Events.DefendFarm;

/// <summary>Offers the booster until it is bought or the attack comes.</summary>
public sealed class DefendFarmWarnDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Get<DefendFarmBtnBooster>("ContentPanel/BtnBooster")!.BtnCallBack = () => this.Living()?.Close();
        CountdownText.Start(Node, "ContentPanel/Time/Text", DefendFarmManager.Instance.GetNowRoundTime(), Close);
    }
}
