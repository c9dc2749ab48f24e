using Events.Clans.Records;
using Game.Shop.Vip;

namespace Events.Clans;

/// <summary>What the clan's screens show and read again and again.</summary>
static class ClanViews
{
    /// <summary>The tint of a button that has nothing to do.</summary>
    public static readonly Colour Dimmed = new(0.55f, 0.55f, 1);

    static readonly Colour Warning = new(0xFF1E1E);

    public static BrixaClanManager Clan => BrixaClanManager.Instance;

    /// <summary>Null for anything but the JSON text of an object.</summary>
    public static Dict? Object(string? text)
    {
        try
        {
            return string.IsNullOrEmpty(text) ? null : Json.Parse(text) as Dict;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    public static long Whole(object? number) => number switch { long n => n, double n => (long)n, _ => 0 };

    public static string LoadBrixaClanIcon(string icon) => "BrixaClanIcon/" + icon;

    /// <param name="lower">The second picture of the task.</param>
    public static string LoadBrixaClanMissionIcon(BrixaClanMission mission, bool lower = false) =>
        $"BrixaClanMissionIcon/{mission.taskName}{(lower ? "2" : "")}";

    public static void SetPicture(this Node node, string path, string picture) =>
        node.Get<Image>(path)?.Picture = picture;

    public static void SetLogo(this Node node, string path, string icon) =>
        node.SetPicture(path, LoadBrixaClanIcon(icon));

    public static void SetChest(this Node node, string path, int level) =>
        node.SetPicture(path, $"BrixaClanChest/{Math.Min(level, 4)}");

    public static void SetBar(this Node node, string path, float part) =>
        node.Get<Slider>(path)?.Part = Math.Min(1, part);

    public static void SetType(this Node node, string image, string text, string type)
    {
        node.SetPicture(image, type == BrixaClanClub.Public ? "door" : "lock");
        node.Write(text, type);
        node.Get<Label>(text)?.Colour = type == BrixaClanClub.Public ? Colour.White : Warning;
    }

    public static void SetVip(this Node node, string path, int level)
    {
        if (VipConfig.GetInstance().GetVipLevelData(level)?.Icon is { } icon) node.SetPicture(path, icon);
    }

    /// <summary>One tip at a time in each dialog. Halls lie over each other, so they can't share a channel.</summary>
    public static void ToggleTip(this Node node)
    {
        if (node.Get<CommonAniTipPanel>("TipsPanel") is not { } tip || tip.open && !tip.IsRead) return;
        var (opens, dialog) = (!tip.isOpening, node);
        while (dialog.Get<UIDialog>() == null && dialog.Parent != null) dialog = dialog.Parent;
        foreach (var other in dialog.GetAllBelow<CommonAniTipPanel>()) other.OnCloseAniTipButtonClick();
        if (opens) tip.OpenTipPanel();
    }

    /// <summary>A button that is off from its tap until what it has begun calls back with a failure.</summary>
    public static void OnceOnTap(this Node node, string path, Action<Action> begin)
    {
        var button = node.Get<Button>(path)!;
        button.Clicked.Add(() =>
        {
            button.Enabled = false;
            begin(() => button.Enabled = true);
        });
    }

    /// <summary>Starts a list, or shows it anew in its place.</summary>
    public static void ShowRows(this ListView list, int count, Func<ListView, int, ListRow?> provider)
    {
        if (!list.Filled)
        {
            list.Fill(count, provider);
            return;
        }
        list.SetCount(count);
        list.Refresh();
    }

    public static ListRow RowOf<T>(this ListView list, string template, Action<T> fill) where T : Component
    {
        var row = list.NewRow(template);
        fill(row.Get<T>()!);
        return row;
    }

    public static void SetHeight(this Node node, float height) => node.SizeDelta = node.SizeDelta with { Y = height };

    public static void Play(string sound) => AudioEntity.Instance.PlayEffect(sound);
}
