/*
 * Plays through the player's own page in one running game. Letters are put on the server,
 * accepted, closed or followed to the shop; then name, avatar and frame are changed and checked
 * after a restart. The two halves share one account, so the gems that the letters leave are the
 * starting sum for the purchases. The last purchase is made to fail on the server.
 */
using Game.Account;
using Game.Actions;
using Game.Data;
using Game.Profile;
using Server.Features;

namespace Game.Tests.OwnPage;

/// <summary>The player's own page: letters, name, avatar and frame.</summary>
public sealed class ProfileStory : StoryTest
{
    const string Page = "PersonalDetailDialog/ContentPanel/", Edit = "PersonalDetailEditDialog/ContentPanel/";

    /// <summary>
    /// The 500 gems are the base of the later sums: 550 after the letter's reward, 400 after the
    /// frame is unlocked.
    /// </summary>
    protected override Seat Seat => Seat.Seasoned with { Events = ["Bingo", "ExclusiveCoupon"], Gems = 500 };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("InboxDialog", "OpenInbox"), new("SettingDialog"), new("FacebookCardListDialog"), new("FacebookBindDialog"),
        new("AvatarFrameRewardDialog", "OpenAvatarFrameRewardDialog",
            "{'Reward': [{'ExtraData': {'Name': 'AvatarFrame_3'}}]}"),
    ];

    protected override void Play(PlayedGame game)
    {
        // Letters has to run first, as the 400 gems expected in Looks include the 50 won here.
        Letters(game);
        Looks(game);
    }

    static void Letters(PlayedGame game)
    {
        game.Server.Setup.Change(game.Uid, call =>
        {
            Add("rank",
                "{'prefab': 'Game', 'adapter': 'Game', "
                    + "'content': 'Your place won {0} coins!', 'no': 0, 'Priority': 30}",
                "{'Type': 'AddRewards', "
                    + "'Para': {'Rank': 3, 'Count': 5000, 'Reward': [{'Type': 'Gems', 'Count': 50}]}}");
            Add("spare", "{'content': 'A little something.', 'Priority': 25}",
                "{'Type': 'AddCoin', 'Para': {'Count': 777}}");

            // The doubled braces are literal ones in the interpolated string; the four after the
            // action close 'Para' and the whole entry.
            void Add(string id, string inbox, string action)
            {
                var entry = "{'Result': 'Empty', 'TriggerPoint': 'AtOnce', "
                    + $"'Para': {{'inbox': {inbox}, 'ButtonAction': {action}}}}}";
                ServerEvents.Add(call, id, Json.ParseDict(entry.Replace('\'', '"'))!);
            }
        });
        // The letters were added on the server behind the running game's back, so it is restarted
        // before they are looked for.
        game.Restart();
        game.CloseDialogs();
        var (coins, letters) = (game.Coins, game.Number("BtnMail/Badge"));
        game.Click("BtnMail");
        game.Meet<PersonalDetailDialog>();
        game.Picture("inbox");
        Assert.Equal("Your place won 5,000 coins!", game.Text("InboxItem_Game/Text"));
        // The button is kept in a variable so that the second press reaches the same one, even if
        // its row is already going away. Raising Clicked directly skips the pointer, and the
        // reward must still be paid once.
        var accept = game.Find("InboxItem_Game/BtnAccept");
        game.Click(accept);
        accept.Get<Engine.Controls.Button>()!.Clicked.Raise();
        game.Until(() => !game.Shows("InboxItem_Game"));
        game.Click(Row("A little").Find("BtnClose")!);
        // Two letters are gone: the accepted one and the closed one.
        game.Until(() => EventManager.Instance.GetInboxQmEventCount() == letters - 2);
        game.Wait(1);
        // Closing the second letter must not pay its 777 coins, so the sum grows by 5000 alone.
        // The gems are 500 + 50.
        Assert.Equal((coins + 5000, 550L), (game.Coins, UserProfile.Instance.gems));
        Assert.Equal(game.Coins, game.Server.Setup.Read(game.Uid).Coins);

        game.Click(Row("50% more gems").Find("BtnAccept")!);
        game.Meet("ShopDialog");
        game.CloseDialogs();

        // Looks a row up by part of its text; First throws if no row has it.
        Engine.Objects.Node Row(string text) => game.Find("Gifts/ScrollView/Viewport/Content").Children
            .First(row => row.Get<Engine.Graphics.Label>("Text")!.Text.Contains(text));
    }

    static void Looks(PlayedGame game)
    {
        game.Click("BtnAvatar");
        game.Meet<PersonalDetailDialog>();
        game.Click(Page + "Main/Cards/Props/BtnGo");
        game.Find("BingoGame/Icon");
        game.Wait(0.2);
        game.Picture("props");
        game.Click(Page + "Tabs/Main");
        game.Click("DetailPanel/BtnEdit");
        game.Meet("PersonalDetailEditDialog");
        // Four stars replace the listed word, one the bar and one the é. The field shows this
        // while typing, and the absent mask means that the starred name may be confirmed.
        game.Type(Edit + "InputField", "Oh Shit|Zoé");
        Assert.Equal("Oh *****Zo*", game.Text(Edit + "InputField/Text"));
        Assert.False(game.Shows(Edit + "BtnConfirm/Mask"));
        game.Click("Content/Avatar_4");
        game.Click(Edit + "Tabs/Frames");

        game.Click("AvatarFrame_4/BtnUnLock");
        game.Meet("UnLockAvatarFrameDialog");
        game.Click("UnLockAvatarFrameDialog/ContentPanel/BtnAccept");
        game.Click("Content/AvatarFrame_4");
        game.Wait(0.5);
        game.Picture("frames");
        game.Click(Edit + "BtnConfirm");
        game.Until(() => game.Text("DetailPanel/Name") == "Oh *****Zo*");
        game.CloseDialogs();
        // After a restart the values below must come from what was saved, not from the memory of
        // the edit window.
        game.Restart();
        game.CloseDialogs();
        var player = UserProfile.Instance;
        Assert.Equal(("Oh *****Zo*", "Avatar_4", "AvatarFrame_4", 400L),
            (player.name, player.avatar, player.avatarFrame, player.gems));

        // A reward that the catalogue doesn't know leaves him what he wears.
        game.Receive("OpenAvatarRewardDialog", "{'Reward': [{'ExtraData': {'Name': 'Gone'}}]}");
        game.Meet("AvatarRewardDialog");
        game.Click("AvatarRewardDialog/ContentPanel/BtnAccept");
        game.Meet("PersonalDetailEditDialog");
        Assert.Equal("Avatar_4", UserProfile.Instance.avatar);

        // Avatar_19 lies further down the list, so it is scrolled before the click.
        game.Drag(Edit + "AvatarPanel/ScrollView", new(0, 200));
        game.Wait(1);
        game.Click("Avatar_19/BtnUnLock");
        game.Meet("UnLockAvatarDialog");
        // Only the server's gems are emptied. The game still believes in its 400 and sends the
        // purchase, so the refusal has to come from the server.
        game.Server.Setup.Change(game.Uid, call => call.Player.Gems = 0);
        game.Click("UnLockAvatarDialog/ContentPanel/BtnAccept");
        game.Meet("OOPSTDialog");
        game.Errors.Expect("Not enough gems");
        game.Errors.Expect("SlotUpdataAsset");
        Assert.False(AvatarManager.Instance.IsHaveAvatar("Avatar_19"));
        // A game that had taken 200 of its 400 gems despite the refusal would show 200 here.
        Assert.NotEqual(200, UserProfile.Instance.gems);
        game.Restart();
    }
}
