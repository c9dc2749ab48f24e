using Engine.Controls;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Lobby;

/// <summary>On the way into a machine with a shared jackpot: its pots, and bets that play for them.</summary>
public sealed class CommonJackpotBetSelectDialog : UIDialog, IJackpotBetDialog
{
    static readonly string[] Names = ["GRAND", "MAJOR", "MINOR"];

    [Child("ContentPanel/MachineSlot")] ShowNewMachineCard card = null!;
    [Child("ContentPanel/JackpotLevelPanel")] Node pots = null!;
    [Child("ContentPanel/Bets")] Button[] buttons = [];

    MachineConfig? mMachineConfig;

    bool InClub => DictionaryUtil.GetBoolByKey(qmAction?.para, "isWinnerClub");

    /// <summary>
    /// The least bet for each jackpot, the largest jackpot first; then 2, 10, 20 … times that of the largest.
    /// </summary>
    public static IEnumerable<long> Bets(IReadOnlyList<long> least, int count)
    {
        for (var (i, factor) = (0, 1L); i < count && least.Count > 0; i++)
            yield return i < least.Count ? least[i] : least[0] * (factor *= (i - least.Count) % 2 == 0 ? 2 : 5);
    }

    public override void InitUI()
    {
        base.InitUI();
        Listen(JackpotData.JackpotRefresh, () => TestRollUp(PoolCount.Grown));
    }

    public void InitCommonJackpot(MachineConfig machineConfig)
    {
        mMachineConfig = machineConfig;
        card.ShowMachineCard(machineConfig.name);
        var ladder = BetConfig.GetInstance();
        var (lowest, highest) = ladder.Range(InClub);
        var least = (JackpotData.Instance.GetJackpotLevelDataListByMachine(machineConfig) ?? [])
            .ConvertAll(level => Math.Max(level.MinBet, lowest));
        for (var i = 0; i < pots.Children.Count; i++) pots.Children[i].ActiveSelf = i < least.Count;
        TestRollUp(PoolCount.Anew);

        // The machine would go down to the next bet that there is.
        var bets = Bets(least, buttons.Length)
            .Select(bet => ladder.baseBet.FindLast(step => step.bet <= bet) is { bet: > 0 } step ? step.bet : bet)
            .Distinct().Order().ToList();
        // The pots shown above are those of the highest bet, so that one can be chosen too.
        if (!bets.Contains(highest))
            bets = [.. bets.Where(bet => bet < highest).Take(buttons.Length - 1), highest,
                .. bets.Where(bet => bet > highest)];
        for (var i = 0; i < buttons.Length; i++)
        {
            buttons[i].Node.ActiveSelf = i < bets.Count;
            if (i >= bets.Count) continue;
            var bet = bets[i];
            MonoFun.FindTextAndSetText(buttons[i].Node, "Bet", Utilities.ThousandSeparatorNumber(bet));
            MonoFun.FindTextAndSetText(buttons[i].Node, "Pot",
                Names.ElementAtOrDefault(least.FindIndex(needed => needed <= bet)));
            // The machine would lower a bet that the level doesn't allow; the smallest one always lets the player in.
            buttons[i].Interactable = i == 0 || bet <= highest;
            buttons[i].Clicked.Add(() => EnterMachine(machineConfig, bet));
        }
    }

    /// <summary>The pots at the largest bet that the player could make, as on the card that he has tapped.</summary>
    public void TestRollUp(float rollupTime)
    {
        if (mMachineConfig == null) return;
        var room = JackpotData.Instance.GetJackpotRoomByMachineName(mMachineConfig.name);
        for (var i = 0; i < pots.Children.Count && pots.Children[i].ActiveSelf; i++)
            pots.Children[i].GetBelow<IncreaseText>()!.ShowPool(
                room.GetServerPoolCoins(BetConfig.GetInstance().Range(InClub).Most, i), rollupTime);
    }

    void EnterMachine(MachineConfig machineConfig, long bet)
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        var action = new QMAction().SetOwnerName(Node.Name);
        AddCloseOnClick(() =>
        {
            AudioEntity.Instance.PlayEnterRoomEffect();
            DialogManagerInstance.OpenSceneExchange(action, null, machineConfig, InClub);
            // It belongs to that machine: what is left has seen the bet that was the player's before.
            UserProfile.Instance.currentBetNumber = bet;
        });
        Close();
    }
}
