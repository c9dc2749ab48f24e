/*
 * Plays one round of the vault event from the first silver key to the payout of both vaults, and
 * then looks at the next round. Play changes the server's state and moves the clock by restarts,
 * while the helpers drive the dialogs. LastKeyByAMission must come before the gold vault is
 * opened, because it earns the fifth gold key there. Open returns the coins gained, which Play
 * compares with multiples of the timely bonus.
 */
using Events.LuckyVault;
using Events.Missions.Daily;
using Events.Tests.Missions;
using Game.Account;
using Server.Events.LuckyVault;
using Server.Features;
using Support;

namespace Events.Tests.LuckyVault;

/// <summary>A key from the daily bonus, a week's wait, the last key from a mission, and both vaults opened.</summary>
public sealed class LuckyVaultStory : StoryTest
{
    protected override Seat Seat => Seat.Seasoned with { Level = 30, Events = ["LuckyVault", "DailyMission"] };

    protected override IEnumerable<Opening> Dialogs =>
    [
        new("LuckyVaultGameInfoDialog"), new("LuckyVaultGameActivityDialog"),
        new("LuckyVaultGameSilverKeyDialog"),
    ];

    static LuckyVaultGameManager Vault => LuckyVaultGameManager.Instance;

    protected override void Play(PlayedGame game)
    {
        // Adding zero coins under the daily type is enough to bring the first silver key, without
        // playing through the bonus dialog.
        UserProfile.Instance.IncreaseBalance(0, AddCoinType.daily, [], false, null);
        game.Until(() => Vault.NowSilverKeyCount == 1);
        OpenTheCellar(game);
        Assert.Equal("1/7", game.Text("ContentPanel/SilverText"));
        Assert.False(game.Shows("ContentPanel/BtnSilver"));

        // Four cells hold a key, at places 0, 1, 2 and 4, so the mission's key has to be the
        // fifth.
        game.Server.Setup.Change(game.Uid, call => FeatureTable.Get<LuckyVaultEvent>().StateOf(call)!.Gold =
            ["Key", "Key", "Key", "None", "Key", "None", "None"]);
        game.Restart(days: 6.2);
        LastKeyByAMission(game);
        Assert.Equal(10 * UserProfile.Instance.timelyBonus, Open(game, "Silver", ELuckyVaultKey.silverKey));
        var won = Open(game, "Gold", ELuckyVaultKey.goldKey);
        // With five keys before the picking, the vault pays 30 + 4.5 * 4 = 48 timely bonuses,
        // compared to two decimals.
        Assert.Equal(30 + 4.5 * (Vault.GoldKeyCountBeforePick - 1), (double)won / UserProfile.Instance.timelyBonus, 2);
        Assert.Equal((false, game.Coins), (Vault.HasVaultAwardToCollect(), game.Server.Setup.Read(game.Uid).Coins));

        game.Restart(days: 22);
        // Find gives null when no cell is empty or picked, and that null becomes the expected
        // empty text.
        Assert.Equal("", Vault.NowLevelInfo!.GoldPosNodeList!.Find(state => state is "Empty" or "Picked") ?? "");
    }

    static void LastKeyByAMission(PlayedGame game)
    {
        OpenTheCellar(game);
        game.Click("ContentPanel/BtnGold");
        game.Meet("LuckyVaultGameGoldVaultDialog");
        game.Click("DailyMission/BtnGo");
        game.Meet(MissionPlay.Window);
        // Gems finish five missions in a row. The key's mark may show only on the fifth, and the
        // count stays at four until that one is collected.
        for (var place = 1; place <= 5; place++)
        {
            game.Wait(2);
            var mission = DailyMissionManager.Instance.GetCurrentMission()!;
            // The row is searched for again at each use, so a click goes to the active row that
            // holds the mission at that moment.
            Engine.Objects.Node Row() => game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .First(row => row.Node.ActiveSelf && row.myBaseTask == mission).Node;
            Assert.Equal((4, place == 5), (Vault.NowGoldKeyCount, Row().Find("GoldKey")!.ActiveSelf));
            game.Click(Row().Find("UseGemBtn")!);
            game.Then("UseGemsCompleteMissionDialog");
            game.Until(mission.IsTaskCollect);
            game.Click(Row().Find("BtnAccept")!);
            game.Then("DailyMissionSettlementDialog");
        }
        game.Then("LuckyVaultGameGoldKeyDialog");
        game.Then("PowerMissionTipDialog");
        Assert.False(game.Shows("DailyMission/BtnGo"));
        Assert.Equal(5, Vault.NowGoldKeyCount);
    }

    static void OpenTheCellar(PlayedGame game)
    {
        game.CloseDialogs();
        Vault.OpenIndieGameMainPanelDialog();
        game.Meet<LuckyVaultGamePanelDialog>();
    }

    /// <summary>
    /// Coins are read after the panel is open and again after the settlement closes, so the
    /// difference is what the vault paid.
    /// </summary>
    static long Open(PlayedGame game, string name, ELuckyVaultKey vault)
    {
        OpenTheCellar(game);
        var coins = game.Coins;
        game.Click("ContentPanel/Btn" + name);
        game.Meet($"LuckyVaultGame{name}VaultDialog");
        // Takes the first cell that still reads Key, then waits for the pick to end before looking
        // at the list again.
        while (Vault.IsToCollect(vault))
        {
            game.Click($"key_{Vault.NowLevelInfo![vault]!.IndexOf("Key")}");
            game.Until(() => !Vault.IsPicking);
        }
        game.Wait(0.5);
        game.Meet($"LuckyVaultGame{name}SettlementDialog");
        game.CloseDialogs();
        return game.Coins - coins;
    }
}
