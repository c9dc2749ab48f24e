using Game.Shop.Offers;

namespace Events.Missions;

/// <summary>Asks before gems are spent. Spending them is the opener's work.</summary>
public class UseGemsCommonDialog : GemsCameraDialog
{
    const string Accept = "ContentPanel/BtnAccept";

    /// <summary>Opens the screen of a question, or tells that the gems don't suffice.</summary>
    public static void Ask<T>(long gems, Action<T> init) where T : UseGemsCommonDialog
    {
        if (gems > UserProfile.Instance.gems) GemsNotEnoughDialog.Show();
        else IDialogOpener.Current.Open(new(typeof(T).Name, null, AtOnce: true) { Init = dialog => init((T)dialog) });
    }

    public void InitDialogUI(long gems, string strText, Action? callBack)
    {
        Node.Write("ContentPanel/Text", strText);
        Offer(gems, done =>
        {
            done(true);
            callBack?.Invoke();
        });
    }

    /// <summary>The dialog closes when the deal has succeeded; after a failure it can be tried again.</summary>
    protected void Offer(long gems, Action<Action<bool>> deal)
    {
        var button = Node.Get<Button>(Accept)!;
        Node.Write(Accept + "/Panel/Text", gems);
        button.Clicked.Add(() =>
        {
            button.Interactable = false;
            deal(success =>
            {
                if (Destroyed) return;
                if (success) Close();
                else button.Interactable = true;
            });
        });
    }
}
