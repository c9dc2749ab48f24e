/*
 * Runs tools that draw nothing themselves and shows a line of text for each. Started hands Say a
 * name and a function; Say calls the function at once and adds the filled line, so lines stand in
 * the order of the calls. Some functions have lasting effects, such as files under the data path
 * or a request sent by a shared manager.
 */
using System.IO.Compression;
using System.Text;
using Events.Album;
using Game.Slots.Data;
using Spare.Adverts;
using Spare.Machines;
using Spare.Tools;
using ZipFile = Spare.Tools.ZipFile;

namespace Support.Samples.Gallery;

/// <summary>What has no face says what it has worked out.</summary>
public sealed class SpareTools : Component
{
    [Child("Lines")] Node lines = null!;

    protected override void Started()
    {
        Say(nameof(CommonRegularExpressions), () => "a.b@mail.example.org is an address: "
            + CommonRegularExpressions.IsEmail("a.b@mail.example.org"));
        Say("ConfigDictDataHandler, ConfigDictDataBase", static () =>
        {
            // The entry is an empty list, and looking it up is expected to give null, so the line
            // ends in True.
            var bets = new ConfigDictDataHandler();
            bets.AddSingleConfigData("one", []);
            return $"an entry that can't be used is left out: {bets.Get_ConfigDictData_ByKey("one") == null}";
        });
        Say("DialyLoginRecord", static () =>
        {
            var days = new DialyLoginRecord();
            days.StartTimer();
            return $"days in a row before today: {days.LoginCount}, today runs: {days.IsInSegment()}";
        });
        Say("TimeRecord, TimeSegment", static () =>
        {
            // Started just before it is read, so about the whole 3600 seconds are left.
            var hour = new TimeRecord("SpareHour", 3600, activeInSegment: true);
            hour.StartTimer();
            return $"{hour.GetLeftTime()} seconds left";
        });
        Say("GOUtil, IterateResult", () =>
        {
            // At the Lines node the callback answers StopCurrent instead of Continue; by then that
            // node already holds the lines said before this one.
            var names = new List<string>();
            GOUtil.IterateChild(Node, "", (node, _) =>
            {
                names.Add(node.Name);
                return node == lines ? IterateResult.StopCurrent : IterateResult.Continue;
            });
            return string.Join(" > ", names);
        });
        Say(nameof(NewRandom), static () =>
        {
            // The seed is fixed, so the twelve throws don't depend on when the page is opened.
            var dice = new NewRandom(7);
            return "dice by seed 7: " + string.Join(" ", Enumerable.Range(0, 12).Select(_ => dice.Next(1, 7)));
        });
        Say(nameof(StringLoggingUtil), static () =>
            StringLoggingUtil.Colored("green", "#60FF80") + " and " + StringLoggingUtil.Bold("bold"));
        Say("UriHelper, ZipFile, SimpleZipDownloader", static () =>
        {
            // The name taken from the address, without its query, is also the path given for the
            // archive. The text is read back from hello.txt in the same folder, so it shows only
            // if unpacking has worked.
            var name = UriHelper.GetFileName("https://files.example.org/icons/spare.zip?v=2");
            ZipFile.UnZip(Path.Combine(Device.Current.DataPath, name), Archive("hello.txt", "out of an archive"));
            return $"{name}: " + File.ReadAllText(Path.Combine(Device.Current.DataPath, "hello.txt"));
        });
        Say(nameof(UpdateVersionMgr), static () => $"new enough: {UpdateVersionMgr.Instance.CheckVersionValid()}");
        Say(nameof(VungleInit), static () =>
        {
            // Init goes first, as the line reports the state it leaves behind.
            VungleInit.Init();
            return $"ready: {VungleInit.Current.isInit}, places: {VungleInit.placements.Count()}";
        });
        Say(nameof(FreespinBonusInfo), static () =>
        {
            // Symbol counts are the keys and free spins the values, so the line reads "3 for 8, 4
            // for 12".
            var spins = new FreespinBonusInfo(new Dict { ["Normal"] = new Dict { ["3"] = 8L, ["4"] = 12L } });
            var counts = spins.normalInfo!.Select(e => $"{e.Key} for {e.Value}");
            return $"free spins by symbols: {string.Join(", ", counts)}";
        });
        Say("BecomeWildStripsGroup, BecomeWildStripsProbabilityTable", static () =>
        {
            // The first group covers reels 0 and 2 with weight 3, the second reel 1 with weight 7.
            // With the weights added up to 10, the line says that reels 0 and 2 turn wild in 3 of
            // 10.
            var wild = new BecomeWildStripsProbabilityTable([new Dict { ["StripsIndex"] = "0,2", ["Weight"] = 3L },
                new Dict { ["StripsIndex"] = "1", ["Weight"] = 7L }]);
            return $"reels {string.Join(" and ", wild.becomeWildStripsGroupList[0].stripsIndex)} turn wild in "
                + $"{wild.becomeWildStripsGroupList[0].weight} of {wild.totalWeights}";
        });
        Say(nameof(BlackOutPaytableElement), static () =>
        {
            // The element names its symbols by key, so "Ball" is put into the item table first.
            var symbols = new ItemManager(new Dict { ["Ball"] = new Dict() });
            var all = new BlackOutPaytableElement(symbols,
                new Dict { [Paytable.SYMBOL_LIST] = new List<object?> { "Ball" }, [Paytable.AWARD_MAP] = 500L });
            return $"a grid full of {all.symbolList.Count} symbol pays {all.awardMap}";
        });
        Say(nameof(LuckySpinRequest), static () => "asks " + new LuckySpinRequest().url);
        Say(nameof(SnakeLadderRollRequest), static () => "asks " + new SnakeLadderRollRequest([]).url);
        Say("CrossDayManager, CrossDayRequest", static () =>
        {
            // Sent before the flag is read, so the line tells what the call has changed.
            CrossDayManager.Instance.SendCrossDayRequest();
            return $"asks for the new day: {CrossDayManager.Instance.IsSendCrossDayRequest}";
        });
        // The component is added to the Lines node itself, so that is the name shown.
        Say(nameof(TaskManager), () => $"marks a node: {lines.Add(new TaskManager()).Node.Name}");
    }

    /// <summary>
    /// The result is worked out before the line joins the page: a function that throws leaves no
    /// half-filled line, but it also ends Started and with it the lines still to come.
    /// </summary>
    void Say(string name, Func<string> result)
    {
        var line = Templates.Load("SpareLine")!;
        MonoFun.FindTextAndSetText(line, "Name", name);
        MonoFun.FindTextAndSetText(line, "Result", result());
        lines.Add(line);
    }

    /// <summary>
    /// Makes a zip with one UTF-8 text entry in memory. The entry closes first, then the archive,
    /// and only then are the bytes complete enough to copy.
    /// </summary>
    static byte[] Archive(string name, string text)
    {
        using var bytes = new MemoryStream();
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var entry = archive.CreateEntry(name).Open())
            entry.Write(Encoding.UTF8.GetBytes(text));
        return bytes.ToArray();
    }
}
