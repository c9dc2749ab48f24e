namespace Events.HatCarnival;

/// <summary>Says how many hats are new; from then on they aren't.</summary>
public sealed class HatCarnivalScoreDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        var hats = HatCarnivalManager.Instance.mAddScore;
        Node.Write("ContentPanel/Title", hats == 1 ? "A NEW HAT!" : "NEW HATS!");
        Node.Write("ContentPanel/Text", $"x{hats}");
        HatCarnivalManager.Instance.ResetAddScore();
        Node.OnTap("ContentPanel/BtnAccept", Close);
        AudioEntity.Instance.PlayEffect("award");
    }
}
