namespace Events.HatCarnival;

/// <summary>Says how many hats are new; from then on they aren't.</summary>
public sealed class HatCarnivalScoreDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/Text", $"x{HatCarnivalManager.Instance.mAddScore}");
        HatCarnivalManager.Instance.ResetAddScore();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        AudioEntity.Instance.PlayEffect("award");
    }
}
