namespace Game.Tasks;

public static class TaskFactory
{
    /// <summary>
    /// The task of a record, by its "type". Null without a type, and for a known kind that lacks its id or name. An
    /// unknown kind gives a plain task, which may be invalid.
    /// </summary>
    public static BaseTask? CreateTask(Dict? taskDict, string? taskID = null)
    {
        if (taskDict == null || DictionaryUtil.GetDictStringByKey(taskDict, "type") is not { Length: > 0 } type)
            return null;
        if (Known(type, taskDict, taskID) is not { } task) return new BaseTask(taskDict, taskID);
        return task.IsValid() ? task : null;
    }

    static BaseTask? Known(string type, Dict record, string? id) => type switch
    {
        "Bet" => new BetTask(record, id),
        "BiggerBet" => new BiggerBetTask(record, id),
        "BiggerWin" => new BiggerWinTask(record, id),
        "BigWin" => new BigWinTask(record, id),
        "CollectBrixaCard" => new CollectBrixaCardTask(record, id),
        "CollectSymbol" => new CollectSymbolTask(record, id),
        "LevelUp" => new LevelUpTask(record, id),
        "MegaWin" => new MegaWinTask(record, id),
        "MissionPoint" => new MissionPointTask(record, id),
        "PlayBonus" => new PlayBonusTask(record, id),
        "PlayFeature" => new PlayFeatureTask(record, id),
        "PlayFreeSpin" => new PlayFreeSpinTask(record, id),
        "PlayRespin" => new PlayRespinTask(record, id),
        "SpinTime" => new SpinTimeTask(record, id),
        "UpToLevel" => new UpToLevelTask(record, id),
        "WinInFeature" => new WinInFeatureTask(record, id),
        "WinInTime" => new WinInTimeTask(record, id),
        "Win" => new WinTask(record, id),
        "WinTime" => new WinTimeTask(record, id),
        "Base" => new BaseTask(record, id),
        _ => null,
    };
}
