namespace Events.Contests;

/// <summary>
/// A competition without game cards. Its section of the configuration is the same for all players; whatever any reply
/// says of the player goes to <see cref="Read"/>.
/// </summary>
public abstract class ContestManager(string key) : IndieGame_2021
{
    /// <summary>Empty while the competition doesn't run.</summary>
    public Dict Template { get; private set; } = [];

    public override string GetIndieGame_Key() => key;

    public override Dict? ParseIndieGameData(Dict? reply)
    {
        if (Section(QMConfig.Instant.Data, key) is not { } template || IsPast(template)) return null;
        ParseIndieGameTemplateData(Template = template);
        IsUnlock = IsGameValid() && !CheckLimitLevel();
        Read(reply);
        return template;
    }

    /// <summary>Below its level it shows only in the lobby, locked.</summary>
    public override void CheckPendant(Dict section) => base.CheckPendant(!CheckLimitLevel() ? section : new()
    {
        ["Pendant"] = DictionaryUtil.GetListValue(section, "Pendant")?
            .FindAll(static entry =>
                PendantManager.TypeOf(entry as Dict).StartsWith("Lobby", StringComparison.Ordinal)),
    });

    public override void UpdateStatus()
    {
        if (Template.Count == 0 || CheckLimitLevel()) return;
        if (!IsUnlock)
        {
            IsUnlock = true;
            CheckPendant(Template);
        }
        AskStatus(Read);
    }

    public override void OnSpinResponse(Dict? reply) => Read(reply);

    public override void OnDealResponse(Dict? reply) => Read(reply);

    public override void OnReceiveReward(Dict? reply) { }

    protected virtual void Read(Dict? reply) { }

    protected int Number(string name, int otherwise = 0) => DictionaryUtil.GetIntByKey(Template, name, otherwise);

    protected List<Dict> Rows(string name) => [.. DictionaryUtil.GetListValue(Template, name)?.OfType<Dict>() ?? []];

    /// <summary>A list of tasks under "task", in their order; null when the reply has none.</summary>
    protected static List<BaseTask>? TasksOf(Dict? reply, string name) =>
        DictionaryUtil.GetListValue(reply, "task", name)?.OfType<Dict>()
            .Select(static task => TaskFactory.CreateTask(task)).OfType<BaseTask>()
            .OrderBy(static task => task.index).ToList();
}
