/*
 * Checks how task records turn into texts and where tapping a task takes the player. One test
 * feeds small JSON records to TaskFactory and compares the description and progress that come
 * back. The other sends TaskGoManager through a running PlayedGame and reads off the place
 * reached. Its calls build on one another, as each starts from the scene where the last one ended.
 */
using Game.Data;
using Game.Tasks;
using Support;
using TaskFactory = Game.Tasks.TaskFactory;

namespace Game.Tests.Tasks;

public sealed class TaskTests
{
    /// <summary>
    /// Every apostrophe becomes a double quote, so a value can't hold one itself. The id and name
    /// are put in front because the fields under test vary without them.
    /// </summary>
    static Dict Record(string fields) =>
        (Dict)Json.Parse(("{'_id':'1','taskName':'Test'," + fields + "}").Replace('\'', '"'))!;

    [Fact]
    public void Each_kind_reads_its_own_counters_and_writes_its_own_texts()
    {
        using var game = new PlayedGame();
        // Progress is cut down and capped: 998 of 1000 is 99%, and 12 of 10 shows as 10/10.
        // BiggerBet counts its y pair, with targetx as the bet. A zero target must not break the
        // division, and an unknown type still gives a task, with an empty description.
        foreach (var (fields, description, progress) in new[]
        {
            ("'type':'Win','currentx':300,'targetx':1000", "Win 1K coins in total", "30%"),
            ("'type':'Win','currentx':998,'targetx':1000", "Win 1K coins in total", "99%"),
            ("'type':'SpinTime','currentx':12,'targetx':10", "Spin 10 times", "10/10"),
            ("'type':'BiggerBet','targetx':500000,'targety':3,'currenty':1", "Bet 500K or more 3 times", "1/3"),
            ("'type':'CollectSymbol','targetx':1500,'currentx':0,'fName':'WILD'", "Collect 1500 WILD symbols",
                "0/1500"),
            ("'type':'Win','currentx':0,'targetx':0", "Win 0 coins in total", "0%"),
            ("'type':'Unheard','targetx':2", "", "-1/2"),
        })
        {
            var task = TaskFactory.CreateTask(Record(fields))!;
            Assert.Equal((description, progress), (task.GetTaskDescription(), task.GetTaskProcessText()));
        }
        Assert.Null(TaskFactory.CreateTask(new Dict { ["type"] = "Win", ["_id"] = "1" }));

        var named = TaskFactory.CreateTask(Record("'type':'Win','targetx':2500000,'subType':['a{b',7]"))!;
        named.desc = "{0} in #& {9}";
        // The brace in the name and the {9} without a value come through untouched, where a plain
        // string.Format would throw on them.
        Assert.Equal("2.5M in A{B {9}", named.GetTaskDescriptionBySubType());

        // The refresh takes currenty from 18 back to 5, which is told as a reset. The text is what
        // remains: 20 - 5 = 15.
        var timed = TaskFactory.CreateTask(Record("'type':'WinInTime','targetx':100,'targety':20,'currenty':18"))!;
        timed.RefershSpecialValue(Record("'currenty':5,'currentx':0,'status':0"));
        Assert.Equal((true, "15"), (timed.IsReset(), timed.GetMissionText()));
    }

    [Fact]
    public void A_task_leads_to_where_it_can_be_done()
    {
        using var game = new PlayedGame();
        string Go(string type, params object?[] subType)
        {
            TaskGoManager.Instance.OnTaskGo(type, [.. subType]);
            game.Wait(1);
            game.Until(() => !Game.Lobby.LoadingDialog.IsLoading);
            // An open dialog counts before the scene it lies on. It is closed afterwards, or the
            // next call would report it again.
            var place = game.Dialogs.FirstOrDefault()?.Node.Name
                ?? (game.Scene == "Lobby" ? "Lobby" : game.Machine.slotMachineConfig!.name);
            game.CloseDialogs();
            return place;
        }
        Assert.Equal("Lobby", Go("PlayFreeSpin"));
        Assert.Equal("ShopDialog", Go("CollectReward", "Store Bonus"));
        Assert.Equal("OrchardRiot", Go("MachineSpinTime", "OrchardRiot"));
        Assert.Equal("Lobby", Go("CollectReward", "Hourly Bonus"));
        Assert.Equal("OrchardRiot", Go("Bet"));

        // Go last led to a machine, which the spin needs. The request waits for the spin, so no
        // loading shows at once.
        game.StartSpin();
        TaskGoManager.Instance.OnTaskGo("CollectReward", ["Hourly Bonus"]);
        Assert.False(Game.Lobby.LoadingDialog.IsLoading, "The spin is played out first");
        game.Until(() => Game.Lobby.LoadingDialog.IsLoading);
        game.Until(() => game.Scene == "Lobby");
    }
}
