/*
 * Hooks the club into the game's tables as the module loads; nothing here runs the club itself.
 * The hooks keep three things in step: the club given to the slot services, the flag
 * IsWinnerClubMachine with the bet that ClubLadder stores, and the pendants that depend on that
 * flag. The rest adds dialogs, conditions and awards, which the game finds by their names.
 */
using System.Runtime.CompilerServices;
using Game.Actions.Conditions;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Panels;

namespace Events.WinnerClub;

/// <summary>The club's rows in the game's tables.</summary>
static class Registration
{
    const string Key = WinnerClubManager.Key;

    static WinnerClubManager Club => WinnerClubManager.Instance;

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<WinnerClubManager>(signUp: 39);
        GameHooks.Answered.Add(5, "winner club", static r => Club.OnUpdateAsset(r.Reply));
        GameHooks.SignedUp.Add(39, "club bets",
            static _ =>
            {
                // The slot services see the club only while it is unlocked, so null here means
                // that there is none.
                SlotServices.Current.WinnerClub = Club.IsUnlock ? Club : null;
                ClubLadder.Leave();
            });
        DialogManagerInstance.SceneLeft.Add(10, "winner club", static to =>
        {
            // The order matters. Enter needs the flag of the scene just left, so that going from
            // one club machine to another keeps the first stored bet. Leave and CheckSlotPendant
            // need the flag of the new scene.
            if (to.IsWinnerClub && !Club.IsWinnerClubMachine) ClubLadder.Enter();
            Club.IsWinnerClubMachine = to.IsWinnerClub;
            ClubLadder.Leave();
            Club.CheckSlotPendant();
        });
        LeavingMachine.Add(2, static leave =>
        {
            if (!Club.IsWinnerClubMachine) return false;
            // The lounge opens in place of leaving; it holds the leave action and runs it when it
            // closes.
            Club.OpenMainDialog(dialog => dialog.mGoBackCallBack = leave);
            return true;
        });
        LevelGifts.Listing.Add(10, "winner club", static gifts =>
        {
            var at = gifts.FindIndex(static gift => gift.Icon == "HourlyBonus");
            // The gift is replaced where it stands; without an "HourlyBonus" the index is -1 and
            // the list stays as it is.
            if (at >= 0 && Club.IsUnlock && !Club.CheckLimitLevel())
                gifts[at] = new("WinnerClubPoint", $"{Club.levelPoint * LevelGifts.Levels}", "WINNER CLUB POINT");
        });
        TaskGoManager.AddDoor(Key, static () => Club.OpenIndieGameMainPanelDialog());
        PurchaseSteps.Last.Add(7, "winner club", static purchased =>
        {
            if (!Club.IsUnlock) return;
            purchased.AddPoint(-1, "WinnerClubWelcome");
            purchased.Add(-1, static step => WinnerClubWelcomeDialog.OpenWinnerClubMain(step.onEnd));
        });
        TypeUtil.Register("ThemeManager.WinnerClubThemeBG", static _ => new WinnerClubThemeBG());
        ConditionTable.Switch("WinnerClubSwitch", WinnerClubManager.IsHaveWinnerClubMemeber);
        // True only while a booster runs whose data does not say "isOn"; no buff gives false.
        ConditionTable.Test("RushWinnerBooster", static () =>
            WinnerBoosterPanel.Booster.Buff is { } buff && !DictionaryUtil.GetBoolByKey(buff.ExtraData, "isOn"));

        ActionTable.Dialog("OpenWinnerClubMainDialog", nameof(WinnerClubMainDialog), static () => Club.Bundle("Main"));
        ActionTable.Dialog("OpenWinnerClubWelcomeDialog", nameof(WinnerClubWelcomeDialog),
            static () => Club.Bundle("Card"), atOnce: true);
        ActionTable.Dialog("OpenWinnerClubCoinsDialog", nameof(WinnerClubCoinsDialog),
            static () => Club.Bundle("Settlement"), atOnce: true);
        // The name goes into the action and the dialog, the part into the bundle: "Reward" gives
        // OpenWinnerBoosterRewardDialog, WinnerBoosterRewardDialog and "Settlement".
        foreach (var (name, part) in new[] { ("Main", "Main"), ("Deal", "Deal"), ("Reward", "Settlement") })
            ActionTable.Dialog($"OpenWinnerBooster{name}Dialog", $"WinnerBooster{name}Dialog",
                () => WinnerBoosterPanel.Booster.Bundle(part), atOnce: true);

        AwardTable.Counter("WinnerClubPoint", name: "Club Points");
        AwardTable.Status("LevelUpFaster", "rocket", "Faster Levels");
        AwardTable.Status("DailyRewardBooster", "booster", "Bonus Booster");
        AwardTable.Add("WinnerBooster",
            new AwardKind(static () => new CounterAward(), null, "Winner Booster", "{0} SEC")
            {
                IsReward = true, IsShowPurChase = false,
            });
    }
}
