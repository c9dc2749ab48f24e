using System.Text.RegularExpressions;
using Engine.Files;

namespace Game.Tests;

/// <summary>
/// The folders of src/Game and src/Server lie on floors, as docs/architecture.md tells: each may use its own floor and
/// those below.
/// </summary>
public sealed partial class FloorTests
{
    /// <param name="Floors">The lowest first.</param>
    /// <param name="InUse">Folders whose namespaces are in use everywhere, so that a class is named alone.</param>
    /// <param name="Known">
    /// These still look upwards. The lists only get shorter: turn the reference round, or move the file.
    /// </param>
    sealed record House(string[][] Floors, string[] InUse, string[] Known);

    static readonly Dictionary<string, House> Houses = new()
    {
        ["Game"] = new([
            ["Audio", "Resources", "UI", "Dialogs", "Actions"],
            ["Slots"],
            ["Lobby", "Tasks", "Shop", "Features", "Social", "Inbox", "Profile", "Bonuses", "Ads", "Stamps", "Piggy"],
            ["Startup"],
        ], ["Startup"], [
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
        ]),
        ["Server"] = new([
            ["Players"],
            ["Requests", "Http", "Push"],
            ["Economy"],
            ["Features"],
            ["Live"],
            ["Bonuses"],
            ["Events"],
        ], ["Players", "Requests", "Http", "Push", "Economy", "Features", "Live", "Bonuses", "Events"], [
            "Bonuses/PurchaseBonuses.cs",
            "Economy/Awards.cs",
            "Economy/Products.cs",
            "Economy/Purchases.cs",
            "Economy/Reasons.cs",
            "Economy/Spins.cs",
            "Features/DailyBonus.cs",
            "Features/PiggyBank.cs",
            "Requests/BalanceUpdate.cs",
            "Requests/Call.cs",
            "Requests/Claims.cs",
            "Requests/Days.cs",
            "Requests/Records.cs",
            "Requests/Signup.cs",
        ]),
    };

    static readonly string Sources = Path.GetFullPath(Path.Combine(Content.Root, "../src"));

    [Theory]
    [InlineData("Game")]
    [InlineData("Server")]
    public void Nobody_else_looks_upwards(string name)
    {
        var (root, house) = (Path.Combine(Sources, name), Houses[name]);
        Assert.Equal(house.Floors.SelectMany(static floor => floor).Order(), Directory.GetDirectories(root)
            .Select(static folder => Path.GetFileName(folder)).Except(["bin", "obj"]).Order());
        var upwards = new List<string>();
        for (var floor = 0; floor < house.Floors.Length - 1; floor++)
        {
            var above = Above(name, floor);
            upwards.AddRange(Files(name, floor)
                .Where(file => above.IsMatch(Aside().Replace(File.ReadAllText(Path.Combine(root, file)), ""))));
        }
        upwards.Sort(StringComparer.Ordinal);
        var (more, fewer) = (upwards.Except(house.Known).ToList(), house.Known.Except(upwards).ToList());
        Assert.True(more.Count == 0, "These look upwards:\n" + string.Join('\n', more));
        Assert.True(fewer.Count == 0, "These no longer do, so take them off the list:\n" + string.Join('\n', fewer));
    }

    /// <summary>
    /// What names something on a higher floor: its namespace, whole or only the end of it, or a class alone whose
    /// namespace is in use everywhere.
    /// </summary>
    static Regex Above(string name, int floor)
    {
        var house = Houses[name];
        var above = house.Floors.Skip(floor + 1).SelectMany(static folders => folders);
        var classes = Enumerable.Range(floor + 1, house.Floors.Length - floor - 1)
            .SelectMany(higher => Files(name, higher))
            .Select(static file => (Folder: Path.GetFileName(Path.GetDirectoryName(file))!,
                Class: Path.GetFileName(file).Split('.')[0]))
            // A method or a number may have the name of a class.
            .Select(file => !house.InUse.Contains(file.Folder) ? $@"\b{file.Folder}\.{file.Class}"
                : $@"(?<![.\w]|\blong ){file.Class}\b(?!\()|(?<=\bnew ){file.Class}");
        // The mathematics shares the machines' namespace, and lies below.
        return new($@"\b{name}\.({string.Join('|', above)})\b(?!\.(Data|Design)\b)|({string.Join('|', classes)})\b");
    }

    static IEnumerable<string> Files(string name, int floor) => Houses[name].Floors[floor].SelectMany(folder =>
        Directory.GetFiles(Path.Combine(Sources, name, folder), "*.cs", SearchOption.AllDirectories))
            .Select(file => Path.GetRelativePath(Path.Combine(Sources, name), file).Replace('\\', '/'));

    [GeneratedRegex("""//.*|"(\\.|[^"\\\n])*"|'.'""")]
    private static partial Regex Aside();
}
