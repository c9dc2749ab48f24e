using System.Text.RegularExpressions;
using Engine.Files;

namespace Game.Tests;

/// <summary>
/// The folders of src/Game lie on floors, as docs/architecture.md tells: each may use its own floor and those below.
/// </summary>
public sealed partial class FloorTests
{
    static readonly string[][] Floors =
    [
        ["Audio", "Resources", "UI", "Dialogs", "Actions"],
        ["Slots"],
        ["Lobby", "Tasks", "Shop", "Features", "Social", "Inbox", "Profile", "Bonuses", "Ads", "Stamps", "Piggy"],
        ["Startup"],
    ];

    /// <summary>These still look upwards. The list only gets shorter: turn the reference round, or move the file.</summary>
    static readonly string[] Known =
    [
        "Actions/ActionSteps.cs",
        "Actions/Activities/ActivityDataManager.cs",
        "Actions/Awards/CommonAwards.cs",
        "Actions/Awards/CurrencyAward.cs",
        "Actions/Gifts/GiftDialog.cs",
        "Actions/Gifts/HighPayGiveCoinsSentEmailButton.cs",
        "Actions/IRewardVideos.cs",
        "Actions/PurchaseSteps.cs",
        "Actions/SlotEventPoint.Special.cs",
        "Actions/SlotEventPoint.cs",
        "Dialogs/AsyncLoadAssetBundleDialog.cs",
        "Dialogs/DialogManager.Show.cs",
        "Dialogs/DialogManagerInstance.cs",
        "Lobby/LoadingDialog.cs",
        "Lobby/LobbyController.cs",
        "Slots/Panels/ComJkptWinTipsPanel.cs",
        "Slots/Panels/ComShowLuckyWinPanel.cs",
        "Stamps/NewStampItGuide.cs",
        "Stamps/StampItDialog.cs",
        "Tasks/TaskGoManager.cs",
        "UI/MonoFun_Slot.cs",
        "UI/Testing/MachineDataTestPanel.cs",
        "UI/Wheels/PrizeWheel.cs",
    ];

    static readonly string Root = Path.GetFullPath(Path.Combine(Content.Root, "../src/Game"));

    [Fact]
    public void Nobody_else_looks_upwards()
    {
        Assert.Equal(Floors.SelectMany(static floor => floor).Order(), Directory.GetDirectories(Root)
            .Select(static folder => Path.GetFileName(folder)).Except(["bin", "obj"]).Order());
        var upwards = new List<string>();
        for (var floor = 0; floor < Floors.Length - 1; floor++)
        {
            var above = Above(floor);
            upwards.AddRange(Files(floor)
                .Where(file => above.IsMatch(Aside().Replace(File.ReadAllText(Path.Combine(Root, file)), ""))));
        }
        upwards.Sort(StringComparer.Ordinal);
        var (more, fewer) = (upwards.Except(Known).ToList(), Known.Except(upwards).ToList());
        Assert.True(more.Count == 0, "These look upwards:\n" + string.Join('\n', more));
        Assert.True(fewer.Count == 0, "These no longer do, so take them off the list:\n" + string.Join('\n', fewer));
    }

    /// <summary>
    /// What names something on a higher floor: its namespace, whole or only the end of it, or a class of Startup, whose
    /// namespace is in use everywhere.
    /// </summary>
    static Regex Above(int floor)
    {
        var above = Floors.Skip(floor + 1).SelectMany(static folders => folders);
        var classes = Enumerable.Range(floor + 1, Floors.Length - floor - 1).SelectMany(Files)
            .Select(static file => (Folder: Path.GetFileName(Path.GetDirectoryName(file)),
                Class: Path.GetFileName(file).Split('.')[0]))
            .Select(static file => (file.Folder == "Startup" ? @"(?<![.\w])" : file.Folder + @"\.") + file.Class);
        // The mathematics shares the machines' namespace, and lies below.
        return new($@"\bGame\.({string.Join('|', above)})\b(?!\.(Data|Design)\b)|\b({string.Join('|', classes)})\b");
    }

    static IEnumerable<string> Files(int floor) => Floors[floor].SelectMany(static folder =>
        Directory.GetFiles(Path.Combine(Root, folder), "*.cs", SearchOption.AllDirectories))
            .Select(static file => Path.GetRelativePath(Root, file).Replace('\\', '/'));

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*"|'.'""")]
    private static partial Regex Aside();
}
