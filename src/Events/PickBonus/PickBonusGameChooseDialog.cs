namespace Events.PickBonus;

/// <summary>Says how many picks are still to come.</summary>
public sealed class PickBonusGameChooseDialog : UIDialog
{
    /// <param name="callBack">Runs however the dialog is left.</param>
    public void OnChoose(int count, Action callBack)
    {
        Node.Write("ContentPanel/PickerBG/PickerLeft", PickBonusGameMainDialog.PickLeft(count));
        Node.OnTap("ContentPanel/BtnAccept", Close);
        AddCloseOnClick(callBack);
    }
}
