/*
 * Checks the developers' panel that feeds prepared spin records to a machine. Written lines become
 * a queue that SlotServices.Current.TestRecord hands out one at a time, a canned record is spun
 * after a click on its row in the list, and the button that leads to the panel stays inactive
 * without the developers' setting.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Objects;
using Engine.Screens;
using Game.Slots.Data;
using Game.UI.Testing;

namespace Game.Tests.UI;

public class TestPanelTests : GameFixture
{
    [Fact]
    public void Written_results_serve_one_spin_each_and_broken_ones_none()
    {
        var panel = Stage.Root.Add(ScreenLibrary.Of(Stage).Build("MachineTestPanel")!);
        var (text, error) = (panel.Get<InputField>("Panel/Records")!, panel.Get<Label>("Panel/Error")!);
        var records = panel.Get<MachineDataTestPanel>()!;
        text.Text = "{\"m\": 2}\n{\"m\": 3}";
        Assert.True(records.CreateCustomResult());
        Assert.Equal(2, SlotServices.Current.TestRecord!()!.m);
        text.Text = "{\"m\": 4}\nnothing";
        Assert.False(records.CreateCustomResult());
        Assert.NotEqual("", error.Text);
        // The record left over from the first text is still served, but m 4 is not: one unreadable
        // line keeps its whole text out of the queue.
        Assert.Equal(3, SlotServices.Current.TestRecord!()!.m);
        Assert.Null(SlotServices.Current.TestRecord!());
        panel.DestroyNow();
        // The hook itself goes with the panel, not just its records.
        Assert.Null(SlotServices.Current.TestRecord);
    }

    [Fact]
    public void A_machines_canned_record_is_listed_and_spins() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("OrchardRiot");
        Game.Dialogs.DialogManager.Instance.FlyRoot.Add(ScreenLibrary.Of(game.Stage)
            .Build("MachineTestPanel")!).ActiveSelf = true;
        game.Wait(0.2);
        game.Click(game.Find("Panel/Results").GetAllBelow<Label>(hidden: false)
            .Single(label => label.Text == "One line").Node.Parent!);
        game.FinishSpin();
        // Index 1 is the second symbol of each reel, the row in which this record has its three
        // equal symbols.
        Assert.Equal([2, 2, 2, 6, 8],
            game.Machine.machineController.machineData.awardProcess.dp[0].Select(reel => reel[1]));
    });

    [Fact]
    public void Without_the_developers_setting_there_is_no_way_to_the_panel()
    {
        var button = new Node("BtnTest");
        button.Add<Button>();
        button.Add<MachineTestButton>();
        Stage.Root.Add(button);
        Assert.False(button.Active);
    }
}
