namespace Events.WinPromotions;

/// <summary>Keeps what the server has drawn for purchases, and shows it after them.</summary>
public sealed class SuperWinnerManager
{
    readonly Queue<Dict> SuperWinnerList = [];

    SuperWinnerManager() { }

    public static SuperWinnerManager Instance => Singleton<SuperWinnerManager>.getInstance();

    public static void OpenSuperWinnerResult(Purchased purchased)
    {
        if (purchased.Sku.CoinType != nameof(SkuType.Booster)) purchased.Add(100, Instance.OpenResultDialog);
    }

    public void InitData(Dict? reply)
    {
        if (DictionaryUtil.GetDictionaryValue(reply, "superwinner") is { } record) SuperWinnerList.Enqueue(record);
    }

    /// <summary>An extra spin has brought a second record: a loss is told when nothing follows it.</summary>
    void OpenResultDialog(QMEvent step)
    {
        if (!SuperWinnerList.TryDequeue(out var record)) step.onEnd();
        else if (!DictionaryUtil.GetBoolByKey(record, "winAward"))
        {
            if (SuperWinnerList.Count > 0) OpenResultDialog(step);
            else if (!IDialogOpener.Current.Open(
                new("SuperWinnerFailDialog", null, AtOnce: true) { Close = step.onEnd }))
                step.onEnd();
        }
        else if (Json.ParseDict(DictionaryUtil.GetDictStringByKey(record, "reward")) is { } reward)
            EventManager.Instance.CreateQMEvent(reward, true, () => OpenResultDialog(step));
        else OpenResultDialog(step);
    }
}
