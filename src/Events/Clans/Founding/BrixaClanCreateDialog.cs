/*
 * Takes the gems first and asks for the club only once they are paid. Pay checks the balance, Book
 * changes it through the profile, and the answer ends in Founded or in GiveBack, which books the
 * same sum with the opposite sign.
 */
using Game.Shop.Offers;
using static Events.Clans.ClanViews;

namespace Events.Clans.Founding;

/// <summary>Founding for gems. They come back whenever no club comes of it.</summary>
public sealed class BrixaClanCreateDialog : UIDialog
{
    static UserProfile Profile => UserProfile.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/BtnCreate/AdaptPanel/Text", Clan.mCreateGems);
        Node.OnceOnTap("ContentPanel/BtnCreate", Pay);
    }

    void Pay(Action again)
    {
        if (Profile.gems < Clan.mCreateGems)
        {
            GemsNotEnoughDialog.Show();
            // The button takes a single tap, so it is armed again here for a player who returns
            // with enough gems.
            again();
            return;
        }
        Book(-Clan.mCreateGems, paid =>
        {
            if (paid) Clan.OnCreateBrixaClanResponse(Founded, GiveBack);
            else GiveBack();
        });
    }

    static void Book(long gems, Action<bool> answered) =>
        Profile.IncreaseGems(gems, AddCoinType.CreateBrixaClan, null, true,
            new RequestCallback((_, success) => answered(success)));

    void Founded()
    {
        // The answer may come after the dialog has gone, so it is closed only while it still
        // exists.
        if (!Destroyed) ForceClose();
        BrixaClanCreateSuccessDialog.Show();
        Profile.JustSendMessageGems();
    }

    void GiveBack()
    {
        if (!Destroyed) ForceClose();
        Book(Clan.mCreateGems, static _ => Profile.JustSendMessageGems());
    }
}
