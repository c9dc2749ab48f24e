using System.Runtime.CompilerServices;
using Game.Actions.Conditions;

namespace Events.Lotto;

/// <summary>The player's board as the server's record has it, and the lotto's rows in the game's tables.</summary>
public static class BrixaLotto
{
    public const string OnDrawMsg = "OnDrawMsg", OnTimeDownMsg = "OnTimeDownMsg",
        OnBrixaLottoLevelUpMsg = "OnBrixaLottoLevelUpMsg", OnChangeBrixaLottoImageMsg = "OnChangeBrixaLottoImageMsg",
        OnBrixaLottoJackpotLevelUpMsg = "OnBrixaLottoJackpotLevelUpMsg";

    public static PlainEvent Feature => new(nameof(BrixaLotto));

    public static int Number(string key) => Feature.Record.GetIntValueFromExtraDataByKey(key);

    public static LottoBoard Board => new(Feature.Config, Number("currentLevel"));
    public static int DrawScore => Number("drawScore");
    public static bool IsLastDraw => Number("drawCount") + 1 >= Board.DrawCount;

    /// <summary>When a cell that was won is back in the pool.</summary>
    public static DateTime BackAt(int cell) => TimeUtils.ToDateTimeFromMillTimeStamp(
        DictionaryUtil.GetLongValue(Feature.Record.ExtraData, 0L, "outPoolList", $"{cell}"));

    public static List<int> Pool =>
        [.. Enumerable.Range(0, LottoBoard.Cells).Where(static cell => BackAt(cell) <= ServerTime.Now)];

    /// <summary>What a cell shows: game cards are those of the event that runs.</summary>
    public static Dict Reward(int cell)
    {
        var reward = Board.Reward(cell);
        AwardNodeManager.Instance.CheckReplaceIndieGameWildCard([reward]);
        return reward;
    }

    public static long JackpotCoins(int cell) =>
        Board.JackpotCoins(cell, PaymentManager.GetInstance.getSku("Shop_0_99")?.defaultCoins ?? 0);

    /// <summary>The cells that the server has drawn, and that wait for their claim.</summary>
    public static List<int> Won =>
        Utilities.ListObjectToListInt(Feature.Record.GetListValueFromExtraData("wonList") ?? []);

    [ModuleInitializer]
    internal static void Register()
    {
        Feature.AddOpener("OpenBrixaLottoMainDialog", nameof(BrixaLottoMainDialog), "Main");
        Feature.AddOpener("OpenBrixaLottoActivityDialog", "BrixaLottoActivityDialog", "Activity");
        ConditionTable.Test("BrixaLottoWon", static () => Feature.IsOn && Won.Count > 0);
        AwardTable.Counter(Feature.Key, "1f31f", "Lotto Stars");
        AwardTable.Counter("BrixaLottoJackpot", "1f451", "Jackpot");
        ShopDialog.Opened.Add(21, "lotto", static shop =>
        {
            if (!Feature.IsOn) return;
            var button = shop.AddButton("BrixaLottoShopButton", static () => Feature.IsOn);
            MonoFun.FindButtonAndSetOnClick(button, "", () =>
            {
                shop.onClick = false;
                shop.Close();
                if (!UIDialogShowManager.Instance.GetIsShowing(nameof(BrixaLottoMainDialog)))
                    Feature.Open<BrixaLottoMainDialog>("Main");
            }, repeat: false);
        });
    }
}
