/*
 * Joins one position of the group to its reel machine and to the rim, picture and label around it.
 * InitReels must come first: it sets the fields that the other methods use and ties the label to
 * the machine's start and stop. The chosen type is kept in the group's data, not here, so
 * ShowMachine has to follow each change there, as it does in OnSelectMachine.
 */
namespace Themes.Wheels.Vorodu4VireDizad;

/// <summary>One stage of the club, and the machine that plays on it.</summary>
public class Vorodu4VireDizadGameController : Component
{
    const int Middle = 2;

    /// <summary>By machine: its picture.</summary>
    static readonly string[] Players = ["1f3b7", "1f3ba", "1f3b9", "1f941"];

    /// <summary>
    /// Indexed by machine type like Players and SymbolLists, so a new type needs an entry in all
    /// three.
    /// </summary>
    static readonly string[] Palettes = ["amethyst", "ruby", "sapphire", "jade"];

    /// <summary>By machine and drum, from the top down: what it shows until it first spins.</summary>
    static readonly List<List<int>>[] SymbolLists =
    [
        [[4, -1, 3, -1, 7], [-1, 2, 1, 0, -1], [5, -1, 3, -1, 7]],
        [[1, -1, 0, -1, 4], [5, -1, 0, -1, 3], [2, -1, 0, -1, 4]],
        [[7, -1, 0, -1, 7], [3, -1, 0, -1, 5], [6, -1, 0, -1, 8]],
        [[7, -1, 0, -1, 5], [7, -1, 0, -1, 3], [7, -1, 0, -1, 5]],
    ];

    [Child("Select")] Node mSelect = null!;
    [Child("Rim")] Image rim = null!;
    [Child("Player")] Image player = null!;
    [Child("Won")] Label won = null!;

    Vorodu4VireDizadMachineController _group = null!;
    int _position;

    public Vorodu4VireDizadSingleMachineController Machine { get; private set; } = null!;

    public void InitReels(Vorodu4VireDizadMachineController group, int position)
    {
        (_group, _position) = (group, position);
        Machine = Node.GetBelow<Vorodu4VireDizadSingleMachineController>()!;
        Machine.Group = group;
        Machine.Open(group.Group.Machines[position]);
        Machine.OnStart += () => won.Text = "";
        Machine.OnStop += ShowWin;
    }

    public void OnSelectMachine(int mMachineIndex)
    {
        // The data must switch first, because ShowMachine reads the type back from it.
        _group.Group.OnSelectMachine(_position, mMachineIndex);
        AudioEntity.Instance.PlayEffect("BonusSelect");
        ShowMachine();
    }

    public void OnSelectMachineAni(bool active) => mSelect.ActiveSelf = active;

    public void ShowMachine()
    {
        var type = _group.Group.TypeAt(_position);
        (rim.Palette, player.Picture, won.Text) = (Palettes[type], $"TileMedal:{Players[type]}:{Palettes[type]}", "");
        Machine.reelsAnimation.Stop();
        // The lists are written from the top down and turned round here; with five rows the middle
        // stays at index 2. The result is a new list, so the change to the middle signs below
        // leaves the static lists alone.
        var drums = SymbolLists[type].ConvertAll(static drum => Enumerable.Reverse(drum).ToList());
        // Three equal signs would look like a win: they read ALL THAT JAZZ.
        if (drums.TrueForAll(static drum => drum[Middle] == 0)) (drums[0][Middle], drums[1][Middle]) = (2, 1);
        Machine.ChangeSymbols(drums);
    }

    // Its share of the spin's win.
    void ShowWin()
    {
        // A spin pays a quarter of each machine's win: an lwb of 10 counts as 2.5, which is then
        // multiplied by the bet and rounded.
        var bets = Machine.machineData.awardProcess.lwb / Vorodu4VireDizadMachineData.Positions;
        if (bets > 0)
            won.Text = Utilities.AbbreviateNumber(Math.Round(bets * _group.machineGameState.currentBetNumber));
        // Only the position that shows the wheel goes on, and there the text replaces any win
        // written above.
        if (_group.Group.bonusMachine != _position) return;
        won.Text = "WHEEL!";
        AudioEntity.Instance.PlayBonusTriggerEffect();
        foreach (var wheel in Machine.GetBonusGameSymbols()) wheel.PlayAnimation(AnimationState.BounsAndFreespin);
    }
}
