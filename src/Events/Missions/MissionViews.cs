using Game.Resources;

namespace Events.Missions;

/// <summary>What the missions' screens do alike.</summary>
static class MissionViews
{
    /// <summary>By how much a list moves that is where it should be.</summary>
    const float Start = 18;

    /// <summary>An award's picture on "Icon" and its amount on "Text".</summary>
    public static void ShowAward(this Node node, AwardNode award)
    {
        var hours = award.GetCount() / Math.Max(1, UserProfile.Instance.timelyBonus);
        MonoFun.FindImageAndSetTexture(node, "Icon",
            !Rewards.IsCoins(award) ? award.Picture : hours < 1 ? "coins-few" : hours < 6 ? "coins-some"
                : "coins-many");
        node.Write("Text", Rewards.IsCoins(award) ? Utilities.AbbreviateNumber(award.GetCount())
            : award.Caption());
    }

    /// <summary>One award of each kind, however many levels have paid it.</summary>
    public static List<AwardNode> Summed(IEnumerable<AwardNode> awards) =>
    [
        .. awards.GroupBy(static award => award.Type).Select(Rewards.Sum)
            .OrderByDescending(static award => award.Priority),
    ];

    /// <summary>Awards in a line of words, for a tip.</summary>
    public static string InWords(IEnumerable<AwardNode> awards) =>
        string.Join(" + ", Rewards.Gathered(awards).Select(static award => $"{Amount(award)} {award.InWords()}"));

    static string Amount(AwardNode award) => Rewards.IsCoins(award)
        ? Utilities.ThousandSeparatorNumber(award.GetCountInLongType())
        : award.Caption();

    /// <summary>A task's words on "Description", its progress on "Slider" and its kind on "Well/Icon".</summary>
    public static void ShowTask(this Node node, BaseTask task)
    {
        node.Write("Description", task.GetTaskDescription());
        node.Write("Slider/Text", task.GetTaskProcessText());
        node.Get<Slider>("Slider")!.Part = task.GetTaskProcess();
        node.Get<Image>("Slider/FillArea/Fill")!.Style = task.IsTaskDoing() ? "fullBlue" : "fullGreen";
        MonoFun.FindImageAndSetTexture(node, "Well/Icon", Picture(task));
    }

    /// <summary>For <see cref="Views.ShowState"/>; a task that isn't there yet is locked.</summary>
    public static string State(this BaseTask? task) => task == null ? "lock" : task.IsTaskDone() ? "done"
        : task.IsTaskCollect() ? "collect" : "doing";

    public static string Picture(BaseTask task) => task.GetETaskIconStatus() switch
    {
        ETaskIconStatus.TaskIcon_bet => "coins-few",
        ETaskIconStatus.TaskIcon_spin => "slot-machine",
        ETaskIconStatus.TaskIcon_win => "trophy",
        ETaskIconStatus.TaskIcon_feature => "free-spins",
        _ => "target",
    };

    /// <summary>Something has arrived here.</summary>
    public static void Pop(this Node node) => Engine.Animation.Tween.Run(0f, MathF.PI, 0.35f,
        turn => node.Scale = new(1 + 0.3f * MathF.Sin(turn)), owner: node);

    /// <summary>Scrolls until an entry stands at the view's start, unless the player takes hold of the list.</summary>
    public static Motion Glide(this ListView list, int index, float seconds, Action? arrived = null)
    {
        var (from, held) = (list.Offset, false);
        return Engine.Animation.Tween.Run(0f, 1f, seconds, time =>
        {
            // Asked each time: rows get their true size only when they come into sight.
            var to = list.StartOf(index);
            held |= list.IsDragging;
            if (!held && MathF.Abs(to - from) > 1) list.Offset = float.Lerp(from, to, time * (2 - time));
        }, end: arrived, owner: list.Node);
    }

    /// <summary>What a button does that leads to an entry. Where that shows already, the list gives a start.</summary>
    public static void Lead(this ListView list, int index, float seconds)
    {
        var to = list.StartOf(index);
        if (MathF.Abs(to - list.Offset) > 1)
        {
            list.Glide(index, seconds);
            return;
        }
        var start = to < list.MaxOffset ? Start : -Start;
        Engine.Animation.Tween.Run(0f, MathF.PI, 0.35f, turn => list.Offset = to + start * MathF.Sin(turn),
            owner: list.Node);
    }

    static float StartOf(this ListView list, int index) =>
        Math.Min(list.PlaceOf(Math.Clamp(index, 0, list.Count - 1)), list.MaxOffset);

    public static Node Window(this Node node) => node.Get<UIDialog>() != null ? node : node.Parent!.Window();

    /// <summary>Lets copies of a picture fly to a part of the window, and calls back when the first is there.</summary>
    public static void Fly(this Node from, string target, Action landed, int count = 1)
    {
        const float Seconds = 0.9f;
        new FlyBezier(from) { timeRange = new(Seconds), delayTime = 0.08f, endHideDelay = 0.1f }
            .CreateCoinBezierFrom(from, from.Window().Find(target), null, count);
        AudioEntity.Instance.PlayEffect("starsfly");
        Later.After(Seconds, landed);
    }

    /// <summary>Opens a dialog from a bundle; <paramref name="closed"/> is called also when there is none.</summary>
    public static void Open<T>(string screen, string bundle, Action<T>? init, Action? closed = null, bool atOnce = true)
        where T : Component
    {
        var request = new DialogRequest(screen, null, atOnce)
        {
            BundleName = bundle, LoadType = ResourceManager.streamBundle_TYPE, Close = closed,
            Init = dialog => init?.Invoke((T)dialog),
        };
        if (!IDialogOpener.Current.Open(request)) closed?.Invoke();
    }

    /// <summary>
    /// Reports to the server, which pays from its own tables. Further rewards are the caller's to show.
    /// </summary>
    /// <param name="answered">Takes the reply, or null after a failure.</param>
    public static void Report(AddCoinType reason, Dict fields, Action<Dict?> answered, bool waits = true)
    {
        fields["hasUpdateAssetEvent"] = false;
        UserProfile.Instance.IncreaseBalance(0, reason, fields, waits, new WebRequestQMEvent()
            .SetRequestCallBackWithOnEnd((reply, success) => answered(success ? reply ?? [] : null)));
    }

    /// <summary>A section that travels as JSON text.</summary>
    public static Dict? TextSection(Dict? reply, string key) =>
        DictionaryUtil.GetObject(reply, key) is string { Length: > 0 } text ? Json.ParseDict(text) : null;

    public static List<int> Numbers(Dict? tree, string key) =>
        DictionaryUtil.GetListValue(tree, key)?.ConvertAll(static value => Utilities.CastValueInt(value)) ?? [];

    public static IEnumerable<Dict> Rows(Dict? tree, params string[] path) =>
        DictionaryUtil.GetListValue(tree, path)?.OfType<Dict>() ?? [];
}
