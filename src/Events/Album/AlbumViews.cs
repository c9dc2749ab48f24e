using System.Numerics;
using Engine.Animation;

namespace Events.Album;

/// <summary>Short forms of what the album's screens do all the time.</summary>
static class AlbumViews
{
    /// <summary>A star inside a text.</summary>
    public const string Star = "<sprite=\"BrixaCardStar\" index=0>";

    public static IEnumerable<Dict> Entries(this Dict data, string key) =>
        DictionaryUtil.GetListValue(data, key)?.OfType<Dict>() ?? [];

    public static void Paint(this Node node, string path, string picture) => node.Get<Image>(path)?.Picture = picture;
    public static void Dress(this Node node, string path, string palette) => node.Get<Image>(path)?.Palette = palette;
    public static void Badge(this Node node, string path, int count) => node.Get<RedPointUI>(path)?.RefreshUI(count);
    public static void Enable(this Node node, string path, bool on) => node.Get<Button>(path)?.Interactable = on;
    public static void Sound(string name) => AudioEntity.Instance.PlayEffect(name);
    public static string Coins(long coins) => Utilities.ThousandSeparatorNumber(coins);

    public static AwardNode Award(string kind, double count = 1) =>
        AwardNodeManager.RewardObjectListToAwardNode([new Dict { ["Type"] = kind, ["Count"] = count }])[0];

    /// <summary>"1 SPIN", "2 SPINS".</summary>
    public static string Spins(int count, string word = "SPIN") => count > 1 ? $"{count} {word}S" : $"{count} {word}";

    public static void Bar(this Node node, string path, float part, string text)
    {
        node.Get<Slider>(path)?.Part = part;
        node.Write(path + "/Text", text);
    }

    /// <summary>Adds a part below the node at a path.</summary>
    public static Node Spawn(this Node node, string path, string part) => node.Find(path)!.Add(Templates.Load(part)!);

    public static void Pop(this Node node, float scale = 1, double delay = 0)
    {
        node.Scale = Vector2.Zero;
        Tween.Run(0, scale, 0.3, size => node.Scale = new(size), ActionCurve.EaseOutBack, delay, owner: node);
    }

    /// <summary>Opens the next screen when this one has gone; a second tap meanwhile does nothing.</summary>
    public static void CloseThen(this UIDialog dialog, Action next)
    {
        if (dialog.MUIDisplayState != UIDisplayState.Normal) return;
        dialog.AfterClose(next);
        dialog.Close();
    }
}
