/*
 * Finds lightnings and cash symbols in a result and books what they pay. ReCheckAward fills
 * mLights and mCashs, from which Collects tells whether both kinds are there, and OnCash then
 * books the lightnings. Most rules depend on InRespin, which also changes the strip, the lock
 * check and the award's name.
 */
using System.Runtime.CompilerServices;

namespace Themes.Links;

/// <summary>
/// Dynamo Tower: a cash symbol pays every lightning on the screen at once; the end of the respins pays them once more.
/// </summary>
public sealed class RiruzuzizOradMachineData(MachineConfig machineConfig, string dataName)
    : ReelLockMachineData(machineConfig, dataName)
{
    public const string IsCash = "IsCash";
    const int Crowded = 6;

    /// <summary>The rows of this result's lightnings and cash symbols, by reel.</summary>
    public Dictionary<int, List<int>> mLights { get; private set; } = [];
    public Dictionary<int, List<int>> mCashs { get; private set; } = [];

    public bool Collects => mCashs.Values.Any(rows => rows.Count > 0) && mLights.Values.Any(rows => rows.Count > 0);

    public override IEnumerable<MachineFeature> Features =>
        [new("cash shot", () => Collects && !InRespin), new("cash shot in respins", () => Collects && InRespin)];

    bool InRespin => machineGameState.currentIsRespin;

    [ModuleInitializer]
    internal static void Register() => TypeUtil.Register<RiruzuzizOradMachineData>(DataSwitch.ClassPrefix);

    public override void CreateRawResult()
    {
        // The second strip is used in respins from six held reels on; with five it is still the
        // first.
        StripType.StripValue = InRespin && awardProcess.ntl.Count >= Crowded ? 2 : 1;
        base.CreateRawResult();
    }

    public override void CreatNormal()
    {
        CreateLineWin();
        CreateScatterWin();
    }

    /// <summary>
    /// A count of 0 still leads to a respin; only a negative one doesn't.
    /// </summary>
    public override void CheckRespin() => awardProcess.trs = awardProcess.lfht >= 0;

    public override bool ChangeSymbolIndex() => !InRespin && base.ChangeSymbolIndex();

    /// <summary>
    /// In a respin a cash symbol passes this check by itself, without any new lightning.
    /// </summary>
    public override bool CheckLockCount() => base.CheckLockCount() || InRespin && GetSymbolNumberByTag(IsCash) > 0;

    public override void ReCheckAward()
    {
        (mCashs, mLights) = (GetPositionByTag(IsCash), GetPositionByTag(ItemManager.IsLock));
        if (Collects) OnCash(InRespin ? "B01_Respin" : "B01");
        // Both calls can happen in the last respin. With lightnings worth 2 and 3 and a cash
        // symbol, it books 5 for the shot and 5 for the end.
        if (InRespin && awardProcess.RespinsEnd) OnCash("Respin");
    }

    /// <summary>
    /// A call pays a lightning once, however many cash symbols there are, and books it as an award
    /// of its own. Without lightnings it books nothing.
    /// </summary>
    void OnCash(string awardName)
    {
        foreach (var (reel, rows) in mLights)
            foreach (var row in rows)
            {
                var light = GetResultSymbolInfo(reel, row)!;
                var jackpot = light.jackpotIndex;
                if (light.isJackpot)
                    awardResult.AddJackpotAward(jackpot, GetJackpotAwardWithCoins(jackpot), $"Jackpot_{jackpot}", [],
                        false);
                else awardResult.AddAwardPayLine(light.getFloatValue(ItemManager.TB, 0), awardName, reel, row);
            }
    }
}
