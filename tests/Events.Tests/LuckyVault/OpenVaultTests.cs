/*
 * Compares the mission list on the vault event's last day with the gold vault still closed and
 * already opened. One gold key is planted on the server, the clock moves on 6.2 days, and the
 * visible mission rows that carry the key's mark are counted.
 */
using Events.LuckyVault;
using Events.Missions.Daily;
using Events.Tests.Missions;
using Server.Events.LuckyVault;
using Server.Features;

namespace Events.Tests.LuckyVault;

public sealed class OpenVaultTests
{
    /// <summary>The last day brings keys and opens the vaults. Who opens them first gets no more keys.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void No_mission_promises_a_key_for_an_open_vault(bool opened, int promised) => PlayedGame.Run(
        Seat.Seasoned with { Level = 75, Events = ["LuckyVault", "DailyMission", "MissionPass"] }, game =>
        {
            // The key goes into cell 2, which is why the test later taps key_2.
            game.Server.Setup.Change(game.Uid, static call =>
                FeatureTable.Get<LuckyVaultEvent>().StateOf(call)!.Gold[2] = LuckyVaultEvent.Held);
            game.Restart(days: 6.2);
            game.CloseDialogs();
            if (opened)
            {
                game.Click("LuckyVaultGameButton");
                game.Click("LuckyVaultGamePanelDialog/ContentPanel/BtnGold");
                game.Click("LuckyVaultGameGoldVaultDialog/ContentPanel/key_2");
                // With its only planted key taken, the vault has nothing left to collect.
                game.Until(static () => !LuckyVaultGameManager.Instance.IsToCollect(ELuckyVaultKey.goldKey));
                game.Wait(3);
                game.CloseDialogs();
            }
            game.OpenTab("DailyMission");
            // Hidden rows are left out of the count, since their key marks may be active unseen.
            Assert.Equal(promised, game.Find("MissionPanel/List").GetAllBelow<MissionItemUI1>()
                .Count(static row => row.Node.ActiveSelf && row.Node.Find("GoldKey")!.ActiveSelf));
        });
}
