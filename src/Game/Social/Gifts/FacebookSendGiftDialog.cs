/*
 * Lists the friends who can still have a gift, filters them by name and sends to the ticked ones.
 * InitFriends builds a PeopleItem row for each friend; the choice is kept in the rows' toggles,
 * and Chosen reads them afresh. After a send, the reply updates FacebookSocial and ChangeFacebook
 * is broadcast, on which ChangePanel brings the counts up to date or swaps the list for a
 * countdown.
 */
using Engine.Controls;
using Game.Dialogs;

namespace Game.Social.Gifts;

/// <summary>Chooses friends for a gift. When all have had theirs, it counts down to the next period.</summary>
public sealed class FacebookSendGiftDialog : UIDialog
{
    public const string ChangeFacebook = "ChangeFacebook";
    const string Reset = "ContentPanel/SearchPanel/ResetBtn";

    [Child("ContentPanel/SearchPanel/InputField")] InputField inputField = null!;
    [Child("ContentPanel/SearchPanel/SelectAll")] Toggle sellectAll = null!;
    [Child("ContentPanel/FriendsPanel/SendBtn")] Button SendBtn = null!;
    [Child("ContentPanel/FriendsPanel/ScrollView/Viewport/Content")] Node _list = null!;

    readonly List<PeopleItem> sendFriends = [];

    static FacebookSocial Social => FacebookSocial.Instance;

    List<PeopleItem> Chosen => sendFriends.FindAll(static row => row.toggle.IsOn);

    public override void InitUI()
    {
        base.InitUI();
        inputField.Changed.Add(_ => Search());
        sellectAll.Changed.Add(_ => Search());
        SendBtn.Clicked.Add(Send);
        Node.OnTap(Reset, () => inputField.Text = "");
        Node.Switch(Reset, false);
        Listen(ChangeFacebook, ChangePanel);
        // Has to come before InitFriends: GetRealFriends leaves out whoever is in that list, even
        // when the period has ended.
        if (Social.EndTime <= ServerTime.Now) Social.ClearDeleteList();
        InitFriends();
    }

    public void Search()
    {
        Node.Switch(Reset, inputField.Text != "");
        foreach (var row in sendFriends)
        {
            row.Node.ActiveSelf = row.peopleName.Contains(inputField.Text, StringComparison.OrdinalIgnoreCase);
            // Select-all ticks just the rows that match the text, and a row hidden here loses its
            // tick. With select-all off, a search clears the ticks set by hand.
            row.toggle.SetQuietly(sellectAll.IsOn && row.Node.ActiveSelf);
        }
        ChangeSendBtn();
    }

    void InitFriends()
    {
        foreach (var friend in Social.GetRealFriends())
        {
            var row = MonoFun.LoadSceneObjectBypath(nameof(PeopleItem), _list)!.Get<PeopleItem>()!;
            row.Init(friend, sellectAll.IsOn);
            row.toggle.Changed.Add(_ => ChangeSendFriends());
            sendFriends.Add(row);
        }
        ChangePanel();
        ChangeSendBtn();
    }

    void ChangeSendFriends()
    {
        // Hidden rows count too: of 12 rows, all 12 must be ticked for select-all to show as on.
        sellectAll.SetQuietly(Chosen.Count == sendFriends.Count);
        ChangeSendBtn();
    }

    void ChangeSendBtn() => SendBtn.Interactable = Chosen.Count > 0;

    void Send()
    {
        // Chosen gives a new list, so rows can leave sendFriends while the loop below runs.
        var chosen = Chosen;
        new SendGiftRequest(Social.facebookInfo.id, chosen.ConvertAll(static row => row.ID)).Send();
        foreach (var row in chosen)
        {
            sendFriends.Remove(row);
            row.Node.Destroy();
        }
        ChangeSendBtn();
    }

    void ChangePanel()
    {
        var (sent, total) = (Social.deleteFriends.Count, Social.friendInfo?.Count ?? 0);
        // With no friends loaded the total is 0 and the list stays; 12 sent of 12 brings the
        // countdown.
        var done = total > 0 && sent >= total;
        Node.Write("ContentPanel/FriendsPanel/CountText",
            FormattableString.Invariant($"Sent {sent} / {total} Friends"));
        Node.Switch("ContentPanel/FriendsPanel", !done);
        Node.Switch("ContentPanel/SearchPanel", !done);
        Node.Switch("ContentPanel/AwosomePanel", done);
        if (!done) return;
        CountdownText.Start(Node, "ContentPanel/AwosomePanel/Time", Social.EndTime, () =>
        {
            // Cleared first, so that InitFriends finds the friends again and its ChangePanel, now
            // at 0 sent, shows the list.
            Social.ClearDeleteList();
            InitFriends();
        });
    }
}
