using Engine.Animation;
using Game.Profile;

namespace Events.Contests;

/// <summary>What the competitions' screens share.</summary>
public static class Places
{
    public static bool InLobby => GameConsole.ActiveGameConsole(false)?.IsInLobby() != false;

    /// <summary>The rows of a list that travels as JSON text; null without one.</summary>
    /// <param name="points">The key under which a row has them.</param>
    public static List<Standing>? Read(object? text, string points) =>
        (text is string { Length: > 0 } json ? Json.Parse(json) : text as List<object?>) is List<object?> rows
            ? [.. rows.OfType<Dict>().Select(row => Standing.Read(row, points))] : null;

    /// <summary>Fills "Rows/1", "Rows/2" and so on of a side panel.</summary>
    public static void ShowShort(Node rows, IReadOnlyList<Standing> users)
    {
        for (var i = 0; rows.Find($"{i + 1}") is { } row; i++)
        {
            row.ActiveSelf = i < users.Count;
            if (!row.ActiveSelf) continue;
            row.Get<Image>()!.Style = users[i].IsOwn ? "contestOwn" : "contestRow";
            row.Write("Rank", $"{users[i].Rank}");
            row.Write("Points", Utilities.AbbreviateNumberWithOneF(users[i].Points));
            row.Get<AvatarIconUI>("Avatar")!.InitAatar(users[i].Uid, users[i].Icon, users[i].Frame);
        }
    }

    /// <summary>Puts the first three on the steps "Place1" to "Place3".</summary>
    public static void ShowPodium(Node podium, IEnumerable<Standing> users)
    {
        foreach (var user in users.Take(3))
        {
            if (podium.Find($"Place{user.Rank}/Who") is not { } place) continue;
            place.ActiveSelf = true;
            StandingUI.Show(place, user);
        }
    }

    /// <summary>Opens one of some tabs, each named with its panel.</summary>
    public static void ShowTab(Node screen, string open, params string[] names)
    {
        foreach (var name in names)
        {
            MonoFun.ShowOnOff(screen.Find($"ContentPanel/Tab{name}"), name == open);
            screen.Turn($"ContentPanel/{name}Panel", name == open);
        }
    }

    /// <summary>A short bounce, for what has just changed.</summary>
    public static void Pop(this Node node, float from = 1.3f)
    {
        node.Scale = new(from);
        node.ScaleTo(new(1), 0.3);
    }

    public static void Picture(this Node node, string path, string picture) =>
        MonoFun.FindImageAndSetTexture(node, path, picture);

    public static string Grouped(this long number) => Utilities.ThousandSeparatorNumber(number);

    public static string Percent(double share) => FormattableString.Invariant($"{Math.Round(share * 100)}%");
}
