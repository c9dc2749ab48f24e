using Events.Clans;
using Events.Clans.Chest;
using Events.Clans.Records;
using Game.Account;
using Game.Core;
using Game.Data;
using Game.Network;
using Server;
using Server.Events.Clans;
using Server.Features;

namespace Events.Tests.Clans;

public sealed class ClubLifeTests
{
    const string GoldenManes = "104729", DragonHoard = "120567";

    static readonly Seat Member = Seat.Seasoned with { Level = 30, Events = ["Clans"] };

    static BrixaClanManager Clan => BrixaClanManager.Instance;

    static ClanState StateOf(PlayedGame game)
    {
        ClanState? state = null;
        game.Server.Setup.Change(game.Uid, call => state = FeatureTable.Get<ClanEvent>().LifeOf(call)!.State);
        return state!;
    }

    static bool Ask(PlayedGame game, string operation, Dict body)
    {
        bool? outcome = null;
        var request = new BrixaClanRequest(body, operation);
        request.SetRequestCallBack(new RequestCallback((_, success) => outcome = success));
        request.Send();
        game.Until(() => outcome != null);
        return outcome!.Value;
    }

    [Fact]
    public void MatesDoTheSameWhetherThePlayerLooksOftenOrOnce()
    {
        string Chat(int looks)
        {
            var said = "";
            PlayedGame.Run(Member, game =>
            {
                Ask(game, "join", new() { ["groupId"] = GoldenManes });
                for (var look = 0; look < looks; look++)
                {
                    game.Server.Setup.Skip(TimeSpan.FromHours(48 / looks));
                    said = string.Join('\n',
                        StateOf(game).Club!.Chat.Select(static m => $"{m.Type} {m.From} {m.Text}"));
                }
            });
            return said;
        }

        var once = Chat(1);
        Assert.True(once.Split('\n').Length > 20);
        Assert.Equal(once, Chat(8));
    }

    [Fact]
    public void TheServerPaysAGiftOnceAndFromItsOwnTable() => PlayedGame.Run(Member, game =>
    {
        Ask(game, "join", new() { ["groupId"] = GoldenManes });
        var win = StateOf(game).Club!.Chat.FindLast(static message => message.Type == (int)MsgTypeEnum.Jackpot)!;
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
        Ask(game, "join", new() { ["groupId"] = DragonHoard, ["type"] = "Public" });
        Assert.Null(StateOf(game).Club);
        game.Restart(days: 0.01);
        Assert.Equal((true, "Dragon Hoard"), (Clan.IsJoined, Clan.mBrixaClanClub.name));
    });

    [Fact]
    public void GemsForAClubThatWasNeverFoundedComeBack() => PlayedGame.Run(Member, game =>
    {
        var gems = UserProfile.Instance.gems;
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
        game.UntilPushed(() => Heard("first") > 0);

        var cut = false;
        game.Server.PushFaults = () =>
        {
            cut = true;
            return Fault.Cut;
        };
        Clan.AddMyChatMsgData("second");
        game.UntilPushed(() => cut && StateOf(game).Club!.Chat.Exists(static message => message.Text == "second"));
        game.Server.PushFaults = null;
        game.UntilPushed(() => Heard("second") > 0);
        Assert.Equal((1, 1), (Heard("first"), Heard("second")));
    });

    [Fact]
    public void ClubsOpenWithTheirLevelAndThenFromTheProfile() => PlayedGame.Run(Member with { Level = 19 }, game =>
    {
        Assert.False(Clan.IsUnlock);
        game.Enter();
        Assert.False(game.Shows("SlotBrixaClanButton"));
        var nearly = GroupConfig.levelData.exp - 1;
        game.Server.Setup.Change(game.Uid, call => call.Player.Exp = nearly);
        game.SpinUntil(static () => UserProfile.Instance.lv >= 20);
        game.FinishSpin();
        game.CloseDialogs();
        Game.Profile.ProfileNeighbours.OpenClan();
        game.Until(() => game.Shows("ClubList") && !Clan.IsRequesting);
        game.Click(game.Find("ClubList").Get<Engine.Controls.ListView>()!.RowAt(0)!.Node.Find("BtnJoin")!);
        game.Meet("BrixaClanClubMainDialog");
        game.CloseDialogs();
        game.Find("SlotBrixaClanButton");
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
