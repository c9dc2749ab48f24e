/*
 * Tests the rules of club life one by one: joining, founding, chat, missions and the end of a
 * season, also when answers are lost or time jumps. Most tests start a game from Member, join with
 * Ask, shape the server's record with Change and move the clock by Skip or Restart. They then
 * check the client's manager, its dialogs and the server's record against each other. The last two
 * need no game and test single calculations.
 */
using Events.Clans;
using Events.Clans.Chest;
using Events.Clans.Founding;
using Events.Clans.Hall;
using Events.Clans.Records;
using Events.Tests.Missions;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Network;
using Game.Rules;
using Server;
using Server.Events.Clans;
using Server.Features;

namespace Events.Tests.Clans;

public sealed class ClubLifeTests
{
    const string GoldenManes = "104729", DragonHoard = "120567";

    static readonly Seat Member = Seat.Seasoned with { Level = 30, Events = ["Clans"] };

    static BrixaClanManager Clan => BrixaClanManager.Instance;

    /// <summary>
    /// Fetches the record through a server call each time, so tests that wait for a change call it
    /// again on every look.
    /// </summary>
    static ClanState StateOf(PlayedGame game)
    {
        ClanState? state = null;
        game.Server.Setup.Change(game.Uid, call => state = FeatureTable.Get<ClanEvent>().LifeOf(call)!.State);
        return state!;
    }

    static void Change(PlayedGame game, Action<ClubLife> change) =>
        game.Server.Setup.Change(game.Uid, call => change(FeatureTable.Get<ClanEvent>().LifeOf(call)!));

    static void OpenHall(PlayedGame game)
    {
        game.CloseDialogs();
        game.Wait(1);
        game.Click("LobbyBrixaClanButton");
        game.Wait(2);
        game.Meet("BrixaClanClubMainDialog");
    }

    /// <summary>
    /// Gives the server's verdict. The outcome stays null until the callback comes, which keeps a
    /// refusal apart from an answer that is still on its way.
    /// </summary>
    static bool Ask(PlayedGame game, string operation, Dict body)
    {
        bool? outcome = null;
        var request = new BrixaClanRequest(body, operation);
        request.SetRequestCallBack(new RequestCallback((_, success) => outcome = success));
        request.Send();
        game.Until(() => outcome != null);
        return outcome!.Value;
    }

    [Theory]
    [InlineData(Fault.LoseReply)]
    [InlineData(Fault.LoseRequest)]
    public void AClubWhoseAnswerWasLostIsFoundedAndPaidOnce(Fault fault) => PlayedGame.Run(Member, game =>
    {
        (Clan.clan["name"], Clan.clan["icon"]) = ("Reel Knights", "Clan_3");
        // Founding is free only from this time on, so the largest value makes sure that it costs
        // gems here.
        Change(game, static life => life.State.FoundsFreeAt = long.MaxValue);
        var gems = UserProfile.Instance.gems;
        Clan.Open<BrixaClanCreateDialog>();
        var device = Game.Platform.Device.Current;
        // The gems are booked first: the link breaks after that.
        game.Server.Faults = path =>
        {
            // Other requests pass untouched, among them the one that books the gems.
            if (path != "club/create") return Fault.None;
            device.NetworkReachable = false;
            return fault;
        };
        game.Click("BrixaClanCreateDialog/ContentPanel/BtnCreate");
        game.Until(() => game.Shows("OOPSTDialog"));
        game.Server.Faults = null;
        game.Click("OOPSTDialog/ContentPanel/BtnAccept");
        game.Errors.Expect("OOPSTDialog");
        game.Meet("BrixaClanCreateSuccessDialog");
        Assert.DoesNotContain("BrixaClanCreateFailDialog", game.Met);
        // Client and server must both have paid the price once, which shows that they agree after
        // the retry.
        Assert.Equal(("Reel Knights", gems - Clan.mCreateGems, gems - Clan.mCreateGems),
            (Clan.mBrixaClanClub.name, UserProfile.Instance.gems, game.Server.Setup.Read(game.Uid).Gems));
    });

    [Fact]
    public void MatesDoTheSameWhetherThePlayerLooksOftenOrOnce()
    {
        // Plays a fresh game and returns the chat as the last look finds it. Ids and times are
        // left out of the comparison.
        string Chat(int looks)
        {
            var said = "";
            PlayedGame.Run(Member, game =>
            {
                Ask(game, "join", new() { ["groupId"] = GoldenManes });
                for (var look = 0; look < looks; look++)
                {
                    // The division is in whole numbers, so looks must divide 48: one look skips 48
                    // hours and eight skip 6 each, but five would skip 9 each and reach only 45.
                    game.Server.Setup.Skip(TimeSpan.FromHours(48 / looks));
                    said = string.Join('\n',
                        StateOf(game).Club!.Chat.Select(static m => $"{m.Type} {m.From} {m.Text}"));
                }
            });
            return said;
        }

        var once = Chat(1);
        // More than 20 lines are asked for, since two empty chats would be equal as well.
        Assert.True(once.Split('\n').Length > 20);
        Assert.Equal(once, Chat(8));
    }

    [Fact]
    public void TheServerPaysAGiftOnceAndFromItsOwnTable() => PlayedGame.Run(Member, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        var win = StateOf(game).Club!.Chat.FindLast(static message => message.Type == (int)MsgTypeEnum.Jackpot)!;
        // The request names a reward of its own. The server must ignore it and pay a tenth of the
        // timely bonus.
        var greedy = new Dict
        {
            ["messageId"] = win.Id,
            ["reward"] = new List<object?> { new Dict { ["Type"] = "HCoins", ["Count"] = 999L } },
        };
        var coins = game.Coins;
        Assert.True(Ask(game, "receiveJackpot", greedy));
        Assert.False(Ask(game, "receiveJackpot", greedy));
        Assert.Equal(coins + UserProfile.Instance.timelyBonus / 10, game.Coins);
    });

    [Fact]
    public void APrivateClubLetsThePlayerInMinutesLater() => PlayedGame.Run(Member, game =>
    {
        // The request claims that the club is public, yet the server goes by its own knowledge and
        // lets nobody in at once.
        Ask(game, "join", new() { ["groupId"] = DragonHoard, ["type"] = "Public" });
        Assert.Null(StateOf(game).Club);
        // A hundredth of a day is 14.4 minutes, enough for the club to say yes.
        game.Restart(days: 0.01);
        Assert.Equal((true, "Dragon Hoard"), (Clan.IsJoined, Clan.mBrixaClanClub.name));
    });

    [Fact]
    public void GemsForAClubThatWasNeverFoundedComeBack() => PlayedGame.Run(Member, game =>
    {
        var gems = UserProfile.Instance.gems;
        // The client names 1 gem but the server books its own price of 100. No club is founded
        // after that, so the next start has to bring the 100 back.
        UserProfile.Instance.IncreaseGems(-1, AddCoinType.CreateBrixaClan);
        game.Settle();
        Assert.Equal(gems - 100, game.Server.Setup.Read(game.Uid).Gems);
        game.Restart(killed: true);
        Assert.Equal(gems, UserProfile.Instance.gems);
    });

    [Fact]
    public void ALineWhoseEchoIsCutOffShowsOnceWhenTheChannelIsBack() => PlayedGame.Run(Member, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Click("BtnChat");
        game.Meet("BrixaClanChatDialog");
        int Heard(string line) => Clan.mChatMsgList.Count(message => message.mSrtMsg == line);
        Clan.AddMyChatMsgData("first");
        game.Until(() => Heard("first") > 0);

        // The flag shows that a push was really cut. Waiting for it and for the line in the
        // server's chat makes sure that the line arrived and only its echo was lost.
        var cut = false;
        game.Server.PushFaults = () =>
        {
            cut = true;
            return Fault.Cut;
        };
        Clan.AddMyChatMsgData("second");
        game.Until(() => cut && StateOf(game).Club!.Chat.Exists(static message => message.Text == "second"));
        game.Server.PushFaults = null;
        game.Until(() => Heard("second") > 0);
        // Both lines are counted again at the end, because catching up could also bring one of
        // them twice.
        Assert.Equal((1, 1), (Heard("first"), Heard("second")));
    });

    [Fact]
    public void LinesCarryTheTimeOnTheWallThoughClocksHaveChangedMeanwhile() => PlayedGame.Run(Member with
    {
        Start = new(2030, 3, 30, 12, 0, 0, DateTimeKind.Utc),
        Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin"),
    }, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        game.Skip(days: 1);
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Click("BtnChat");
        game.Meet("BrixaClanChatDialog");
        Clan.AddMyChatMsgData("first");
        Engine.Graphics.Label? Line() => game.Stage.Root.GetAllBelow<Engine.Graphics.Label>(hidden: false)
            .FirstOrDefault(static label => label.Text == "first");
        game.Until(() => Line() != null);
        Assert.StartsWith("14:", Line()!.Node.Parent!.Find("Time")!.GetBelow<Engine.Graphics.Label>()!.Text);
    });

    [Fact]
    public void ClubsOpenWithTheirLevelAndThenFromTheProfile() => PlayedGame.Run(Member with { Level = 19 }, game =>
    {
        // Clubs open at level 20, so at 19 neither the manager nor the machine's screen may offer
        // them.
        Assert.False(Clan.IsUnlock);
        game.Enter();
        Assert.False(game.Shows("SlotBrixaClanButton"));
        // One point short of the next level, so a little play is enough to reach it.
        var nearly = GroupConfig.levelData.exp - 1;
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
        game.SpinUntil(static () => UserProfile.Instance.lv >= 20);
        game.FinishSpin();
        game.CloseDialogs();
        Game.Profile.ProfileNeighbours.OpenClan();
        game.Meet("BrixaClanMainDialog");
        game.Click(game.Find("ClubList").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("BtnJoin")!);
        game.Meet("BrixaClanClubMainDialog");
        game.CloseDialogs();
        game.Find("SlotBrixaClanButton");
    });

    [Fact]
    public void AJoinIsExplainedWhenTheClubIsGoneOrAnotherHasSaidYes() => PlayedGame.Run(Member, game =>
    {
        const string Notice = "BrixaClanJoinFailDialog";
        game.CloseDialogs();
        game.Click("LobbyBrixaClanButton");
        game.Meet("BrixaClanMainDialog");
        var (gone, listed) = (Clan.mBrixaClanClubList[1], Clan.mBrixaClanClubList.Count);
        // An id the server does not know stands for a club that was dissolved after the list was
        // loaded. The failed join must also take its entry off the list.
        gone.id = "1";
        Clan.Join(gone);
        game.Meet(Notice);
        Assert.Equal("THE CLAN HAS BEEN DISSOLVED", game.Text(Notice + "/ContentPanel/Text"));
        Assert.Equal(listed - 1, Clan.mBrixaClanClubList.Count);
        game.Click(Notice + "/ContentPanel/BtnAccept");

        // The club says yes during the ten minutes while the client still shows the list, so the
        // next join comes from someone who is a member already.
        Ask(game, "join", new() { ["groupId"] = DragonHoard });
        game.Skip(TimeSpan.FromMinutes(10));
        Clan.Join(Clan.mBrixaClanClubList[0]);
        game.Meet(Notice);
        Assert.Equal("YOU ARE ALREADY IN A CLAN!", game.Text(Notice + "/ContentPanel/Text"));
        game.Meet("BrixaClanClubMainDialog");
        // A count of one means that the hall has replaced the list and the notice, not opened on
        // top of them.
        Assert.Equal(("Dragon Hoard", 1), (Clan.mBrixaClanClub.name, game.Dialogs.Count));
    });

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoIsLetInWhileHeFillsInTheFormOfHisOwnClubIsToldSoAndPaysNothing(bool pays) =>
        PlayedGame.Run(Member, game =>
        {
            // Founding costs gems until this time, an hour ahead. Without it founding is free, and
            // the dialog that confirms the price does not come up.
            if (pays) Change(game, life => life.State.FoundsFreeAt = game.Now + 3_600_000);
            game.Restart();
            game.CloseDialogs();
            game.Click("LobbyBrixaClanButton");
            game.Meet("BrixaClanMainDialog");
            Ask(game, "join", new() { ["groupId"] = DragonHoard });
            game.Click("BtnFound");
            game.Type("NameInput", "Reel Knights");
            // The request to Dragon Hoard is granted in these five minutes, while the form is
            // still open.
            game.Skip(TimeSpan.FromMinutes(5));
            var gems = UserProfile.Instance.gems;
            game.Click("Found/ContentPanel/BtnCreate");
            if (pays) game.Click("BrixaClanCreateDialog/ContentPanel/BtnCreate");
            game.Meet("BrixaClanJoinFailDialog");
            Assert.Equal("YOU ARE ALREADY IN A CLAN!", game.Text("BrixaClanJoinFailDialog/ContentPanel/Text"));
            game.Meet("BrixaClanClubMainDialog");
            // Gems are compared on both sides, so a price that was taken on the server alone would
            // show as well.
            Assert.Equal(("Dragon Hoard", gems, gems),
                (Clan.mBrixaClanClub.name, UserProfile.Instance.gems, game.Server.Setup.Read(game.Uid).Gems));
        });

    [Fact]
    public void ASeasonThatEndsInTheOpenHallPaysOnceAndTheNextBegins() => PlayedGame.Run(Member, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        Change(game, static life => life.Earn(14_000));
        game.Restart();
        OpenHall(game);
        var (end, gems) = (Clan.seasonTime, UserProfile.Instance.gems);
        // Jumps to five seconds after the season's end with the hall open, so the change has to
        // reach a screen that is already there.
        game.Skip(TimeSpan.FromMilliseconds(end - game.Now + 5000));
        game.Meet("BrixaClanChestAwardDialog");
        game.Meet("BrixaClanClubMainDialog");
        Assert.Equal("7 DAYS", game.Text("ContentPanel/LeftTime/Text"));
        Assert.Equal((gems + 75, 0), (UserProfile.Instance.gems, Clan.playerPoint));
        game.Restart();
        game.CloseDialogs();
        // Met still holds the dialogs from before the restart, so a single entry means that the
        // award did not come again.
        Assert.Single(game.Met, "BrixaClanChestAwardDialog");
    });

    [Fact]
    public void ASeasonThatEndsInAutomaticSpinsLetsThemGoOnAndPaysAtHome() => PlayedGame.Run(Member, static game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        Change(game, static life => life.Earn(14_000));
        game.Restart();
        game.Enter("CloverKettle");
        game.StartSpin();
        game.Machine.autoRun = true;
        game.Wait(5);
        // The season is left with five seconds to run, and the wait of 40 then carries the spins
        // across its end.
        game.Stage.Clock.Skip(TimeSpan.FromMilliseconds(Clan.seasonTime - game.Now - 5000));
        game.Wait(40);
        var spins = UserProfile.Instance.spinCount;
        game.Wait(60);
        // At least 5 spins in 60 seconds prove that the machine kept running and was not stopped
        // by the season's end.
        Assert.InRange(UserProfile.Instance.spinCount - spins, 5, 60);
        Assert.DoesNotContain("BrixaClanChestAwardDialog", game.Met);
        game.Machine.autoRun = false;
        game.GoToLobby();
        Assert.Single(game.Met, "BrixaClanChestAwardDialog");
    });

    [Fact]
    public void MissionRewardsAddUpAndBringHats() => PlayedGame.Run(Member with { Events = ["Clans", "HatCarnival"] },
        game =>
    {
        const string Settlement = "BrixaClanMissionSettlementDialog";
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        // Puts a new mission in place that spans the season and that the mates have already
        // filled, then adds one contribution of the player's. Being new, it can pay again when
        // called a second time.
        void Finish() => Change(game, static life =>
        {
            life.State.Club!.Mission = new() { Start = life.State.Club.SeasonStart, End = life.State.Club.SeasonEnd,
                Others = 1000 };
            life.Contribute("DailyMission", 1);
        });
        Finish();
        game.Restart();
        game.CloseDialogs();
        // The restart alone must not show the settlement, because during the season it waits for a
        // visit to the hall.
        Assert.DoesNotContain(Settlement, game.Met);
        var gems = UserProfile.Instance.gems;
        game.Click("LobbyBrixaClanButton");
        game.Meet(Settlement);
        game.Click("BtnCollect");
        game.Meet("HatCarnivalMainDialog");
        Assert.Contains(game.Find("BrixaClanClubMainDialog").GetAllBelow<BrixaClanMateItem>(),
            static row => row.Node.Get<Engine.Graphics.Label>("NormalPanel/Point/Text")!.Text == "200");
        game.CloseDialogs();
        // Both stages are paid by one click on collect, 10 and 25 gems together.
        Assert.Equal(gems + 10 + 25, UserProfile.Instance.gems);
        Assert.False(game.Shows("LobbyBrixaClanButton/RedPoint"));

        // Who never visits the hall gets them when the season is over.
        Finish();
        game.Restart(days: 7);
        game.CloseDialogs();
        // The first settlement came in the hall and the second after the week had passed, with no
        // visit to the hall.
        Assert.Equal(2, game.Met.Count(static dialog => dialog == Settlement));
    });

    [Fact]
    public void ADailyMissionCanRaiseTheChest() => PlayedGame.Run(
        Member with { Events = ["Clans", "DailyMission", "MissionPass"] }, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        // The points are set just below a step of the chest, so that the reward of one mission
        // takes it from level 0 to 1.
        Change(game, static life => life.Earn(399));
        // Marks the daily mission as ready to collect, and the row is then found by asking for
        // just that.
        game.ChangeMission(static task => task["status"] = 1L);
        game.Restart();
        game.CloseDialogs();
        game.OpenTab("DailyMission");
        game.Click(game.Dialogs[0].Node.GetAllBelow<Events.Missions.Daily.MissionItemUI1>(hidden: false)
            .First(static row => row.myBaseTask?.IsTaskCollect() == true).Node.Find("BtnAccept")!);
        // The order counts: the mission's own settlement comes first and the chest follows it.
        game.Then("DailyMissionSettlementDialog");
        game.Then("BrixaClanChestUpgradedDialog");
        Assert.Equal(1, Clan.GetChestLevel());
    });

    /// <summary>Also when the mates have finished it: who helps now still wins its rewards.</summary>
    [Theory]
    [InlineData(0, "DailyMission", "Mission")]
    [InlineData(1, "Bingo", "Bingo")]
    [InlineData(2, "Album", "BrixaCard")]
    public void AMissionLeadsToWhereItIsPlayed(int row, string host, string dialog) =>
        PlayedGame.Run(Member with { Events = ["Clans", host] }, game =>
        {
            Ask(game, "join", new() { ["groupId"] = GoldenManes });
            // The mission is set by its row, so each case gets the one it needs. Its ten minutes
            // leave time to open the dialogs.
            Change(game, life => life.State.Club!.Mission = new() { Row = row, Start = game.Now,
                End = game.Now + 600_000, Others = 1000 });
            OpenHall(game);
            game.Click("BtnMission");
            game.Meet("BrixaClanMissionDialog");
            game.Click("BrixaClanMissionDialog/ContentPanel/BtnAccept");
            game.Wait(3);
            // The last argument is only part of a dialog's name. No club dialog may remain, or it
            // would lie between the player and the place he was sent to.
            Assert.Contains(dialog, game.Dialogs[0].Node.Name);
            Assert.DoesNotContain(game.Dialogs, static shown => shown.Node.Name.Contains("Clan"));
        });

    /// <summary>The first lasts longer than both the week of the daily missions and the album.</summary>
    [Fact]
    public void ASeasonHasTwoMissions() => PlayedGame.Run(
        Member with { Events = [], ByCalendar = true, Start = new(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc) }, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        int? Row() => StateOf(game).Club!.Mission?.Row;
        var first = Row();
        game.Skip(4);
        // The season starts with the mission of row 0 and after four days has the one of row 2.
        // Having no mission at all would give null and fail too.
        Assert.Equal((0, 2), (first, Row()));
    });

    [Theory]
    [InlineData(4, 3, true)]
    [InlineData(3, 3, false)]
    [InlineData(0, 0, false)]
    [InlineData(2, 0, true)]
    [InlineData(int.MaxValue, 31, true)]
    public void EachMemberHasABitInAMessagesState(int state, int index, bool done) =>
        Assert.Equal(done, new ChatMsg { msgState = state }.IsDoneFor(index));

    [Theory]
    [InlineData(0, 0.5f, 0.115f)]
    [InlineData(2, 0.5f, 0.5075f)]
    [InlineData(4, 1, 1)]
    public void ThePlayersBarPassesTheChests(int level, float part, float place) =>
        Assert.Equal(place, BrixaClanPlayerPointPanel.PlaceOf(level, part), 4);
}
