/*
 * Lets a developer choose what the next spins show, in two ways. Written or canned records pass
 * through the text field into a queue, from which the hook set in SlotServices takes one at each
 * call. A named grid instead goes to the machine's data as a fixed result, with the queue emptied.
 * Both ways end by closing the panel and starting a spin.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.UI.Testing;

/// <summary>For developers: makes the next spins of a machine show written results instead of drawn ones.</summary>
/// <remarks>A record is the JSON of an <see cref="AwardProcess"/>, one on each line; each serves one spin.</remarks>
public sealed class MachineDataTestPanel : Component, ISample
{
    const string DisableTestPanel = "DisableTestPanel";

    readonly Queue<AwardProcess> customs = new();

    [Child("Panel/Records")] InputField processText = null!;
    [Child("Panel/Error")] Label error = null!;
    [Child("Panel/Results")] ListView results = null!;

    /// <summary>
    /// Looked up anew at each use, and null as soon as one link of the chain is missing.
    /// </summary>
    static MachineData? Machine => SlotController.Current?.machineGameState?.machineController?.machineData;

    protected override void Created()
    {
        MonoFun.FindButtonAndSetOnClick(Node, "Panel/BtnClose", DisableDebugPanel);
        MonoFun.FindButtonAndSetOnClick(Node, "Panel/BtnLast",
            () => processText.Text = Machine is { } machine ? Json.Write(machine.awardProcess) : "");
        MonoFun.FindButtonAndSetOnClick(Node, "Panel/BtnSpin", Spin);
        Listen(DisableTestPanel, DisableDebugPanel);
        SlotServices.Current.TestRecord = GetAwardProcess;
    }

    protected override void Gone()
    {
        // Delegates are equal when target and method are, so a hook that another panel has set
        // since then stays.
        if (SlotServices.Current.TestRecord == GetAwardProcess) SlotServices.Current.TestRecord = null;
    }

    public void DisableDebugPanel() => Node.ActiveSelf = false;

    /// <summary>The oldest record that waits, or nothing.</summary>
    public AwardProcess? GetAwardProcess() => customs.TryDequeue(out var record) ? record : null;

    /// <summary>Puts the written records in place of those that still wait.</summary>
    /// <returns>False, and nothing changes, if one of them can't be read.</returns>
    public bool CreateCustomResult()
    {
        // Gathered apart from the queue, so that a bad third line doesn't leave the first two
        // waiting.
        var records = new List<AwardProcess>();
        try
        {
            // Blank lines are skipped, and the literal "null" is refused like broken JSON. Empty
            // text gives no records, yet still succeeds and empties the queue.
            foreach (var line in processText.Text.Split('\n',
                StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
                records.Add(Json.ToObject<AwardProcess>(line) ?? throw new FormatException("A record is an object."));
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or FormatException)
        {
            error.Text = e.Message;
            return false;
        }
        error.Text = "";
        customs.Clear();
        records.ForEach(customs.Enqueue);
        processText.Text = "";
        return true;
    }

    protected override void Shown()
    {
        // Read at each showing, so the rows follow the present machine; without one there are no
        // named grids.
        var known = Machine?.resultData.resultRawData.GetFixedResultCombinationByName(
            ResultData.DefineResultForTest)?.fixedResults ?? [];
        Fill([.. known.Select(result => (result.name, (Action)(() => Force(result.name)))), .. Canned()]);
    }

    /// <summary>Unlike a record, a grid is evaluated as any other.</summary>
    void Force(string result)
    {
        // A record still waiting would otherwise be handed out by the hook despite the chosen
        // grid.
        customs.Clear();
        Machine!.resultData.testFixedResultName = result;
        Go();
    }

    /// <summary>The lines "label/record" of the machine's file in content/machines/records.</summary>
    IEnumerable<(string, Action)> Canned()
    {
        var file = Path.Combine(Device.Current.ContentPath, "machines", "records",
            $"{Machine?.machineConfig.name}.txt");
        // A missing file gives no rows. "Big win/{}" becomes the label "Big win" and the record
        // "{}"; a line without a slash is skipped, and a second slash ends the record.
        foreach (var line in FileUtil.ReadAllText(file)?.Split('\n') ?? [])
            if (line.Split('/') is [var label, var record, ..])
                yield return (label, () =>
                {
                    // Takes the same path as typed text, so an unreadable record shows its error
                    // and the panel stays open.
                    processText.Text = record;
                    Spin();
                });
    }

    void Fill(List<(string Name, Action Choose)> choices) => results.Fill(choices.Count, (list, index) =>
    {
        var row = list.NewRow("Result");
        MonoFun.FindTextAndSetText(row.Node, "Text", choices[index].Name);
        if (row.Get<Button>() is { } button)
        {
            button.Clicked.Clear();
            button.Clicked.Add(choices[index].Choose);
        }
        return row;
    });

    void Spin()
    {
        if (CreateCustomResult()) Go();
    }

    void Go()
    {
        // Reaches this panel through its own listener, which hides it before the spin starts.
        Stage.Bus.Send(DisableTestPanel);
        SlotController.Current?.DoSpin();
    }

    void ISample.FillSample()
    {
        Fill([("Five wilds", static () => { }), ("Free spins", static () => { }), ("Bonus", static () => { })]);
        processText.Text = """{"dp":[[[1,4,2],[1,3,5],[1,2,7],[6,1,4],[3,8,1]]],"m":2}""";
    }
}
