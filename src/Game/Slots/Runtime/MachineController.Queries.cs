/*
 * Reads and changes the symbols on the reels and answers what the present result means for
 * features, jackpots and win dialogs. Positions come from machineData as reels with their rows,
 * and GetSymbolByIndexDict turns them into cells through each reel's positionMap, so the lookups
 * by tag, name and value share its handling of missing cells. CreateAwardAnimation is called from
 * the presentation's CreateAwardLines step and updates the shown win before it has the award
 * elements gathered.
 */
using Game.Slots.Data;

namespace Game.Slots.Runtime;

public partial class MachineController
{
    /// <summary>For each reel the values from row 0 on.</summary>
    public void ChangeSymbols(List<List<int>>? symbolIndex)
    {
        if (symbolIndex == null) return;
        for (var reel = 0; reel < symbolIndex.Count; reel++)
            for (var row = 0; row < symbolIndex[reel].Count; row++)
            {
                // The first reel or row that doesn't exist ends the whole call: cells before it
                // are changed, later ones keep their symbols.
                if (reel >= Reels.Count || !Reels[reel].positionMap.TryGetValue(row, out var cell)) return;
                cell.symbolValue = symbolIndex[reel][row];
            }
    }

    public virtual void ChangeSingleSymbols(int value) { }

    /// <summary>Reels whose lowest cell is empty get any plain symbol.</summary>
    public void AddEmptySymbolInRespin()
    {
        foreach (var reel in Reels)
        {
            // Drawn for each reel, needed or not, so the count of random numbers used depends only
            // on the number of reels. The value is 0 to 5; -1 marks an empty cell.
            var value = Stage.Random.Next(6);
            if (reel.positionMap.TryGetValue(0, out var cell) && cell.symbolValue == -1) cell.symbolValue = value;
        }
    }

    /// <summary>Reels and rows that don't exist are passed over.</summary>
    public List<BaseSymbolElement> GetSymbolByIndexDict(Dictionary<int, List<int>>? map)
    {
        // A null map gives an empty list. Cells follow the order of the map, and a row listed
        // twice yields its cell twice.
        var found = new List<BaseSymbolElement>();
        foreach (var (reel, rows) in map ?? [])
        {
            if (reel < 0 || reel >= Reels.Count) continue;
            foreach (var row in rows)
                if (Reels[reel].positionMap.TryGetValue(row, out var cell)) found.Add(cell);
        }
        return found;
    }

    public List<BaseSymbolElement> GetSymbolElementsByPos(Dictionary<int, List<int>> map) => GetSymbolByIndexDict(map);
    public List<BaseSymbolElement> GetElementByTag(string tag) =>
        GetSymbolByIndexDict(machineData.GetPositionByTag(tag));
    public List<BaseSymbolElement> GetElementsByName(string symbolName) =>
        GetSymbolByIndexDict(machineData.GetPositionsByName(symbolName));
    public List<BaseSymbolElement> GetElementsByIndex(int symbolValue) =>
        GetSymbolByIndexDict(machineData.GetPositionByValue(symbolValue));
    public virtual List<BaseSymbolElement> GetFreespinSymbols() => GetElementByTag(ItemManager.IS_FREESPIN);
    public virtual List<BaseSymbolElement> GetBonusGameSymbols() => GetElementByTag(ItemManager.IS_BONUS);
    public virtual List<BaseSymbolElement> GetWildSymbols() => GetElementByTag(ItemManager.IS_WILD);

    /// <summary>After every change of a cell's symbol.</summary>
    public virtual void OnSymbolVauleSet(BaseSymbolElement symbolElement) { }

    public AwardLineElement? JackpotAward(int jackpotIndex) =>
        reelsAnimation.awardLines.Find(l => l.IsJackpot() && l.jackpotIndex == jackpotIndex);

    /// <summary>In the order in which they are presented.</summary>
    /// <param name="openJackpotDialog">Only those that have a dialog.</param>
    public virtual List<AwardLineElement> JackpotAwards(bool openJackpotDialog) =>
        reelsAnimation.awardLines.FindAll(l =>
        l.IsJackpot() && (!openJackpotDialog
            || dataSwitch.jackpotRoom.GetJackpotElement(l.jackpotIndex)?.OpenDialog(l.jackpotIndex) == true));

    public List<int> StoreJackpotWin() => machineData.SpinJackpots;
    public long GetJackpotWinCoins() => machineData.SpinJackpotCoins;

    /// <summary>
    /// Needs a jackpot process, and then either a line whose jackpot opens a dialog or, where
    /// backEndJackpot is set, a back-end win above 0.
    /// </summary>
    public bool ShowJackpotWinDialog() =>
        onJackpotProcess != null
            && (JackpotAwards(true).Count > 0 || backEndJackpot && JackpotData.Instance.GetFirstBackEndWin() > 0);

    /// <summary>
    /// ReturnFormFreeSpin rules out the old spin that the reels show again after free spins; the
    /// next Start clears it.
    /// </summary>
    public bool HasWin() => machineData.HasAwardSymbol() && machineGameState.hasWincoins && !ReturnFormFreeSpin;

    /// <summary>A win's dialog may be shown: not inside free spins or a feature, whose end has its own.</summary>
    public virtual bool ShowWin() => ShowBigWin() || ShowNiceWin();

    public virtual bool ShowBigWin() =>
        !machineGameState.currentIsFreespin && !InFreatrueAndTriger() && machineGameState.ShowBigwin();
    public virtual bool ShowNiceWin() =>
        !machineGameState.currentIsFreespin && !InFreatrueAndTriger() && machineGameState.ShowNiceWin();

    /// <summary>
    /// Includes the spin that begins the respins: with InRespins and RespinsBegin both true this
    /// holds, while InFreatrue does not.
    /// </summary>
    public bool InFreatrueAndTriger() => featureGame != null && Process.InRespins;
    public bool InFreatrue() => featureGame != null && Process.InRespins && !Process.RespinsBegin;
    /// <summary>
    /// True only with a featureGame, which is why OnSpinEnd can use it without a null check;
    /// ShouldDealFeatureEnd does the same for DealSpinEnd.
    /// </summary>
    public bool ShouldDealFeatureTrigger() => featureGame != null && Process.RespinsBegin;
    public bool ShouldDealFeatureEnd() => featureGame != null && Process.RespinsEnd;

    /// <summary>As the presentation begins: works out the shown win and the lines that move.</summary>
    public void CreateAwardAnimation()
    {
        var state = machineGameState;
        if (state.hasWincoins)
        {
            // Respins, feature starts and free runs add to the shown win: 500 shown and 200 won
            // give 700, where an ordinary spin gives 200.
            var before = state.addLastWinCoinsToDisplay || state.isFreerun ? state.displayWinCoins : 0;
            state.displayWinCoins = (long)(before + state.onceSpinWinCoins);
        }
        reelsAnimation.GetAwardAniamtionElement(Process.effs.sAni);
    }
}
