/*
 * Plays one member's life in clubs from the first look at the list to being removed, through the
 * client's dialogs and against a test server. Play runs the chapters in a fixed order, and each
 * starts from what the last one left: Browse ends inside Golden Manes, Trade and FillTheChest need
 * that membership, Found swaps it for a club of the player's own, and Lead gives its presidency
 * away. Change edits the server's record where real play would take too long, and restarts with
 * days added let time pass.
 */
using Engine.Input;
using Engine.Objects;
using Events.Album;
using Events.Clans;
using Events.Clans.Chat;
using Game.Account;
using Game.Data;
using Game.Rules;
using Server.Events.Album;
using Server.Events.Clans;
using Server.Features;
using Server.Requests;

namespace Events.Tests.Clans;

/// <summary>Join a club, talk, trade, fill the chest, see the season out, then found and lead a club.</summary>
public sealed class ClansStory : StoryTest
{
    const string Main = "BrixaClanMainDialog/ContentPanel/", Hall = "BrixaClanClubMainDialog/ContentPanel/",
        Chat = "BrixaClanChatDialog/ContentPanel/";

    /// <summary>
    /// Album has to be on beside Clans, because Trade reads and writes the player's card counts.
    /// </summary>
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["Clans", "Album"] };

    protected override IEnumerable<Opening> Dialogs =>
        [new("BrixaClanMissionActivityDialog", "OpenBrixaClanMissionActivityDialog")];

    static BrixaClanManager Clan => BrixaClanManager.Instance;

    protected override void Play(PlayedGame game)
    {
        Browse(game);
        LookAround(game);
        Talk(game);
        Trade(game);
        FillTheChest(game);
        Found(game);
        Lead(game);
        MissTheKey(game);
    }

    /// <summary>
    /// Edits the server's record inside a call for this player, past the client's screens. LifeOf
    /// must not give null here, so the seat needs the Clans event.
    /// </summary>
    static void Change(PlayedGame game, Action<Call, ClubLife> change) =>
        game.Server.Setup.Change(game.Uid, call => change(call, FeatureTable.Get<ClanEvent>().LifeOf(call)!));

    static AlbumState Album(Call call) => FeatureTable.Get<AlbumEvent>().StateOf(call)!;

    static void Help(ClubLife life) => life.Contribute("CollectBrixaCard", 5);

    /// <summary>
    /// The settling and the pause come after the click, so the next lookup meets the screen that
    /// the click brought.
    /// </summary>
    static void Tap(PlayedGame game, string path)
    {
        game.Click(path);
        game.Settle();
        game.Wait(0.6);
    }

    static void Leave(PlayedGame game, string dialog)
    {
        game.Meet(dialog).Close();
        game.Wait(0.6);
    }

    /// <summary>
    /// The picture is taken for BtnEdit alone, which Lead asks for once, so it shows the menu as
    /// the president of a club sees it.
    /// </summary>
    static void Menu(PlayedGame game, string entry)
    {
        Tap(game, "Settings/BtnInfo");
        if (entry == "BtnEdit") game.Picture("the menu");
        Tap(game, "Menu/" + entry);
    }

    /// <summary>
    /// The node must hold a ListView and the row must exist, as a null from either ends the story
    /// here.
    /// </summary>
    static Node Row(PlayedGame game, string list, int index) =>
        game.Find(list).Get<Engine.Controls.ListView>()!.RowAt(index)!.Node;

    static void Browse(PlayedGame game)
    {
        game.CloseDialogs();
        Tap(game, "LobbyBrixaClanButton");
        game.Meet("BrixaClanMainDialog");
        // This club answers with a request instead of letting the player in, so he must still be
        // outside after the wait.
        game.Click(Row(game, "ClubList", 2).Find("BtnJoin")!);
        game.Meet("BrixaClanJoinRequestDialog");
        game.Wait(3);
        Assert.False(Clan.IsJoined);
        for (var pull = 0; pull < 3; pull++) game.Drag("ClubList", new(0, 400));
        game.Until(() => Clan.mBrixaClanClubList.Count == 20);
        game.Wait(1);

        game.Type("SearchInput", "Moon");
        Tap(game, "BtnSearch");
        game.Wait(1);
        game.Click(Row(game, "ClubList", 0).Find("BtnJoin")!);
        game.Meet("BrixaClanJoinFailDialog");
        Assert.Equal("THIS CLAN REQUIRES A HIGHER VIP", game.Text("BrixaClanJoinFailDialog/ContentPanel/Text"));
        Leave(game, "BrixaClanJoinFailDialog");
        game.Type("SearchInput", "x");
        Tap(game, "BtnSearch");
        game.Find("NotFoundPanel");
        game.Wait(0.2);
        // With the search emptied, row 0 is the first club of the whole list again. Otherwise the
        // lookup below would run against a search that found nothing.
        game.Find("SearchInput").Get<Engine.Controls.InputField>()!.Text = "";
        game.Wait(0.5);

        game.Click(Row(game, "ClubList", 0).Find("BtnDetail")!);
        game.Meet("BrixaClanClubDetailsDialog");
        Tap(game, "BrixaClanClubDetailsDialog/ContentPanel/BtnJoin");
        game.Meet("BrixaClanClubMainDialog");
        Assert.Equal("Golden Manes", Clan.mBrixaClanClub.name);
    }

    static void LookAround(PlayedGame game)
    {
        Tap(game, "Chest2");
        Tap(game, "BtnDown");
        game.Picture("card and tip");
        Tap(game, "BtnCopy");
        // The copy button is checked through the clipboard, which must hold the club's id and not
        // its name.
        Assert.Equal(Clan.mBrixaClanClub.id, game.Input.Clipboard.Text);
        Tap(game, "BtnUp");
        Clan.Open<Events.Clans.Chest.BrixaClanCheckMyChestDialog>();
        Leave(game, "BrixaClanCheckMyChestDialog");
        Tap(game, "BtnMission");
        Leave(game, "BrixaClanMissionDialog");
        Menu(game, "BtnFAQ");
        game.Click(Row(game, "BrixaClanFAQDialog/ContentPanel/List", 1));
        Leave(game, "BrixaClanFAQDialog");
        Menu(game, "BtnRule");
        Leave(game, "BrixaClanRuleDialog");
    }

    static void Talk(PlayedGame game)
    {
        Tap(game, "BtnChat");
        game.Meet("BrixaClanChatDialog");
        game.Type(Chat + "Bar/InputField", "Olé! ");
        // The é is masked in the text on show while the rest stays. This text is never sent by
        // itself, so the count of own messages below is two: the long line and the emoji.
        Assert.Equal("Ol*! ", game.Text(Chat + "Bar/InputField/Text"));
        game.Type(Chat + "Bar/InputField",
            "Well spun, <b>everybody</b>! This line is long enough to need a second row in its bubble.");
        Tap(game, Chat + "Bar/BtnSend");
        // Sending leaves the field selected, so a player can type the next line without clicking
        // it again.
        Assert.Equal(game.Find(Chat + "Bar/InputField"), game.Input.Selected);
        Tap(game, "BtnEmoji");
        game.Picture("emoji");
        Tap(game, "emoji_9");
        game.Until(() =>
            Clan.mChatMsgList.Count(static m => m is { IsOwn: true, mMsgType: MsgTypeEnum.Chat }) == 2);
        game.Wait(0.5);
        game.Picture("talk");
        game.CloseDialogs();
    }

    static void Trade(PlayedGame game)
    {
        // The player has spare cards of all but the first group, and the mates have a day to ask.
        Change(game, static (call, _) =>
            Album(call).Counts = [.. Album(call).Counts.Select(static (_, card) => card < 10 ? 0 : 3)]);
        game.Restart(days: 1);
        // The restart has closed the chat, so it is opened again before the messages are counted.
        OpenChat(game);
        var before = Clan.mChatMsgList.Count;
        // Each pull may bring more messages, and the loop stops as soon as the count grows or
        // after eight tries. The assertion after it tells success from running out of tries.
        for (var pull = 0; pull < 8 && Clan.mChatMsgList.Count == before; pull++)
        {
            game.Drag(Chat + "All/List", new(0, -360));
            game.Wait(1.2);
        }
        Assert.True(Clan.mChatMsgList.Count > before);

        // The first ten cards were set to 0, so a wish from group 0 could not be granted. The last
        // wish from another group is one the player has spares for.
        var wish = Clan.mChatMsgList.FindLast(static m =>
            m.mMsgType == MsgTypeEnum.Card && !m.mGiftsDict.Contains("groupIndex\":0"))!;
        var row = Show(game, wish);
        game.Picture("a mate's wish");
        var card = row.Get<BrixaCardItemUI>("Card")!.mBrixaCard!;
        game.Click(row.Find("BtnSend")!);
        game.Until(() => Clan.CheckChatMsgStatus(wish.id));
        // The card started at 3, so sending one leaves 2.
        Assert.Equal((2, 4), (card.count, Clan.mBrixaClanMate.sendGift));

        Tap(game, "BtnGift");
        // Both values are read before the claim: one gift must add a tenth of the timely bonus and
        // take one from the red point's count.
        var (coins, gifts) = (game.Coins, Clan.GetChatGiftRedPointCount());
        game.Click(Row(game, Chat + "Gifts/List", 0).Find("BtnClaim")!);
        game.Wait(0.8);
        game.Picture("gifts");
        Assert.Equal((coins + UserProfile.Instance.timelyBonus / 10, gifts - 1),
            (game.Coins, Clan.GetChatGiftRedPointCount()));

        Tap(game, "BtnAll");
        Tap(game, Chat + "Bar/BtnRequest");
        game.Picture("ask");
        Tap(game, "CardPanel");
        Tap(game, "CardView/BrixaClanCardItem");
        game.Meet("BrixaClanChooseCardDialog");
        // The index is noted now because the check comes a day and a restart later, on the
        // server's album.
        var wanted = Clan.RequestCard!.index;
        Tap(game, "BrixaClanChooseCardDialog/ContentPanel/BtnRequest");
        Assert.False(Clan.IsCanRequestGift());
        game.Restart(days: 1);
        // Cards were set to 0 or 3, so a count of 1 fits a card the player lacked and was given
        // once.
        Change(game, (call, _) => Assert.Equal(1, Album(call).Counts[wanted]));
    }

    /// <summary>
    /// Works only for a member, as the same lobby button leads others to the list of clubs. Dialogs
    /// above the hall are answered one by one until a single one is left.
    /// </summary>
    static void OpenHall(PlayedGame game)
    {
        game.CloseDialogs();
        Tap(game, "LobbyBrixaClanButton");
        game.Wait(1);
        // Card packs that still wait open over it.
        for (; game.Dialogs.Count > 1; game.Step()) game.Answer();
    }

    static void OpenChat(PlayedGame game)
    {
        OpenHall(game);
        Tap(game, "BtnChat");
        game.Meet("BrixaClanChatDialog");
    }

    /// <summary>
    /// The row is one more than the message's index: message 4 stands in row 5. A message that is
    /// not in the list gives -1 + 1 = 0, the row ahead of the first message. The jump comes before
    /// Row asks for the node.
    /// </summary>
    static Node Show(PlayedGame game, Events.Clans.Records.ChatMsg message)
    {
        var index = Clan.mChatMsgList.IndexOf(message) + 1;
        game.Find(Chat + "All/List").Get<Engine.Controls.ListView>()!.JumpTo(index, 90);
        game.Wait(0.3);
        return Row(game, Chat + "All/List", index);
    }

    static void FillTheChest(PlayedGame game)
    {
        // The points stand just below a step of the chest, so what a single spin earns is enough
        // to raise it.
        Change(game, static (_, life) => life.State.Club!.Points = 399.9);
        game.Restart();
        game.Enter();
        game.StartSpin();
        game.FinishSpin(() => game.Shows("BrixaClanChestUpgradedDialog"));
        game.Meet("BrixaClanChestUpgradedDialog");
        game.CloseDialogs();
        game.Picture("beside the reels");

        Change(game, static (_, life) =>
        {
            // 14,000 is the score that wins the key, the same number the slider shows in
            // MissTheKey. The mates' 1000 and the player's five contributions give the hall a
            // mission to settle.
            life.Earn(14_000);
            var mission = life.State.Club!.Mission!;
            (mission.Others, mission.Own, mission.Paid) = (1000, 0, 1);
            life.State.Kept.Clear();
            Help(life);
        });
        game.Spin();
        // Dialogs must stay open on the way, or the key dialog would be gone before Meet looks for
        // it.
        game.GoToLobby(closeDialogs: false);
        game.Meet("BrixaClanCollectKeyDialog");
        Leave(game, "BrixaClanCollectKeyDialog");
        game.CloseDialogs();
        game.Find("LobbyBrixaClanButton/RedPoint");
        // Coins are read before the hall opens, so the difference is what the settlement pays: six
        // timely bonuses.
        var coins = game.Coins;
        Tap(game, "LobbyBrixaClanButton");
        game.Meet("BrixaClanMissionSettlementDialog");
        Tap(game, "BtnCollect");
        Assert.Equal(coins + 6 * UserProfile.Instance.timelyBonus, game.Coins);

        // The chest is paid once, however late the player comes for it.
        game.Restart(days: 30);
        game.Meet("BrixaClanChestAwardDialog");
        // Gems are read while the chest is still shut. The second restart below gives a repeated
        // payment the chance to show, and the total must still be 75 more.
        var gems = UserProfile.Instance.gems;
        Tap(game, "BtnOpen");
        game.Wait(1);
        game.Picture("the open chest");
        Tap(game, "Box/ContentPanel/BtnAccept");
        game.CloseDialogs();
        game.Restart();
        game.CloseDialogs();
        Assert.Equal((gems + 75, 0), (UserProfile.Instance.gems, Clan.playerPoint));
    }

    static void Found(PlayedGame game)
    {
        OpenHall(game);
        Menu(game, "BtnSearch");
        // Joining while in a club goes through leaving it first. One consent does both, so the
        // player is in Night Owls with no second click on join. He then leaves that club too,
        // because founding starts from outside.
        game.Click(Row(game, "ClubList", 1).Find("BtnJoin")!);
        game.Meet("BrixaClanHaveClubDialog");
        Tap(game, "BrixaClanHaveClubDialog/ContentPanel/BtnLeave");
        game.Meet("BrixaClanQuitClubDialog");
        Tap(game, "BrixaClanQuitClubDialog/ContentPanel/BtnAccept");
        game.Wait(1);
        Assert.Equal("Night Owls", Clan.mBrixaClanClub.name);
        Menu(game, "BtnLeave");
        Tap(game, "BrixaClanQuitClubDialog/ContentPanel/BtnAccept");

        Tap(game, "BtnFound");
        game.Type("NameInput", "Reel Knights");
        Tap(game, "Type/ContentPanel/BtnRight");
        Tap(game, "ChooseBtn");
        Tap(game, "Clan_3");
        game.Meet("BrixaClanChooseLogoDialog");
        Tap(game, "BtnConfirm");
        game.Picture("the form");

        // The server takes no name of blanks: the gems come back.
        var gems = UserProfile.Instance.gems;
        Tap(game, Main + "Found/ContentPanel/BtnCreate");
        game.Meet("BrixaClanCreateDialog");
        // The name is changed after the form was passed and before the request goes out, so the
        // server itself has to refuse it.
        Clan.clan["name"] = " ";
        Tap(game, "BrixaClanCreateDialog/ContentPanel/BtnCreate");
        Leave(game, "BrixaClanCreateFailDialog");
        Assert.Equal(gems, game.Server.Setup.Read(game.Uid).Gems);

        // Passing the form again sends the typed name once more, as the search below proves by
        // finding Reel Knights.
        Tap(game, Main + "Found/ContentPanel/BtnCreate");
        Tap(game, "BrixaClanCreateDialog/ContentPanel/BtnCreate");
        Leave(game, "BrixaClanCreateSuccessDialog");
        Assert.Equal((gems - 100, "Clan_3"), (UserProfile.Instance.gems, Clan.mBrixaClanClub.icon));

        Menu(game, "BtnSearch");
        // Part of the name in small letters must be enough to find the club, and nothing else may
        // match.
        game.Type("SearchInput", "reel kn");
        Tap(game, "BtnSearch");
        game.Wait(1);
        Assert.Equal("Reel Knights", Assert.Single(Clan.mBrixaClanClubSearchList).name);
    }

    static void Lead(PlayedGame game)
    {
        game.Restart(days: 0.1);
        OpenChat(game);
        // ToList picks the two requests before the first click, because the chat can change while
        // they are being accepted. The player and two newcomers make three mates.
        foreach (var knock in Clan.mChatMsgList.Where(static m => m.mMsgType == MsgTypeEnum.PlayerJoin).Take(2)
            .ToList())
            game.Click(Show(game, knock).Find("BtnAccept")!);
        game.Until(static () => Clan.mBrixaClanMateList.Count == 3);
        game.Picture("at the door");
        Leave(game, "BrixaClanChatDialog");

        Menu(game, "BtnEdit");
        game.Type("DescriptionInput", "For the key!");
        // Enter must leave the dialog open, since the description is stored by BtnSave.
        game.Input.Tap(Key.Enter);
        game.Meet("BrixaClanEditDialog");
        Tap(game, "BtnSave");
        Assert.Equal(("For the key!", 3), (Clan.mBrixaClanClub.desc, Clan.mBrixaClanClub.members));
        Clan.Open<Events.Clans.Founding.BrixaClanSaveDialog>();
        Leave(game, "BrixaClanSaveDialog");

        Tap(game, "BtnMates");
        // Remove has to come first, because Appoint ends the player's presidency. The index is
        // looked up anew each time, as the list shrinks from three to two after the first deed.
        foreach (var deed in new[] { "Remove", "Appoint" })
        {
            game.Click(Row(game, Hall + "Mates/List", Clan.mBrixaClanMateList.FindIndex(mate => mate.uid != game.Uid)));
            game.Wait(0.5);
            if (deed == "Remove") game.Picture("members");
            Tap(game, "SettingPanel/Btn" + deed);
            game.Meet($"BrixaClan{deed}Dialog");
            Tap(game, $"BrixaClan{deed}Dialog/ContentPanel/BtnAccept");
            game.Wait(1);
        }
        Assert.Equal((2, false), (Clan.mBrixaClanMateList.Count, Clan.IsPresident));
    }

    static void MissTheKey(PlayedGame game)
    {
        Change(game, static (call, life) =>
        {
            life.Earn(500);
            // The mission ends a minute from now, in milliseconds, so the week that follows runs
            // past its end. The 500 points stay far below the key's 14,000.
            life.State.Club!.Mission!.End = call.Now + 60_000;
            Help(life);
        });
        game.CloseDialogs();
        game.Restart(days: 7);
        // The score on the slider is compared with the one in the dialog's own data, so the test
        // need not know how many points there are.
        var claim = game.Meet("BrixaClanNotCollectKeyDialog").qmAction!.para;
        Assert.Equal($"{DictionaryUtil.GetObject(claim, "ButtonAction", "Para", "groupScore")}/14000",
            game.Text("SliderPanel/Slider/KeyPanel/Text"));
        var coins = game.Coins;
        Tap(game, "BrixaClanNotCollectKeyDialog/ContentPanel/BtnAccept");
        Assert.Equal(coins + UserProfile.Instance.timelyBonus / 2, game.Coins);
        game.Meet("BrixaClanMissionUnfinishedDialog");
        Tap(game, "BtnCollect");

        // Removal closes the hall.
        OpenHall(game);
        // The notice is handed to the client as a chat message. Once its dialog is closed none may
        // be left, so the hall has to close by itself.
        Clan.AddChatMsgData(new Dict { ["type"] = (long)MsgTypeEnum.Notice_Remove });
        Leave(game, "BrixaClanJoinFailDialog");
        game.Until(() => game.Dialogs.Count == 0);
        // A bracketed name with path steps in it must give no picture at all.
        Assert.Null(BrixaClanChatEmojiItem.PictureOf("[emoji_1/../../secret]"));
    }
}
