namespace Events.Clans.Founding;

public sealed class BrixaClanCreateFailDialog : UIDialog
{
    public const int ListedWord = 1, Failed = 2;

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }

    public void SetText(int index) => Node.Switch($"ContentPanel/Text{index}", true);
}
