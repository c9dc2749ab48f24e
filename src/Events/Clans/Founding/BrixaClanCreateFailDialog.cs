/*
 * Tells the player why no club was founded, in one of two wordings that the caller picks through
 * SetText.
 */
namespace Events.Clans.Founding;

public sealed class BrixaClanCreateFailDialog : UIDialog
{
    public const int ListedWord = 1, Failed = 2;

    public override void InitUI()
    {
        base.InitUI();
        Node.OnTap("ContentPanel/BtnAccept", Close);
    }

    /// <summary>
    /// Every index other than ListedWord gives the general wording.
    /// </summary>
    public void SetText(int index) => Node.Write("ContentPanel/Text", index == ListedWord
        ? "This name holds a word that isn’t allowed."
        : "The clan could not be founded. Please try again.");
}
