/*
 * Follows the player between the lobby, machines and the loading scene, above all when something
 * cuts in on the way: a tap on LOBBY, a lost request, a restart or a dialog during a spin. Each
 * test plays its own game. OpenSceneExchange only begins a change, which goes on while the stage
 * runs, so the tests wait for the scene, the loading panel or the dialogs before they act or
 * check.
 */
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Objects;
using Game.Account;
using Game.Actions;
using Game.Audio;
using Game.Core;
using Game.Dialogs;
using Game.Lobby;
using Game.UI;
using Game.UI.Flights;
using Server;

namespace Game.Tests.Lobby;

public sealed class MachineChangeTests
{
    [Fact]
    public void One_machine_leads_straight_into_another() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        game.Enter("OrchardRiot");
        IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
        game.Until(() => game.Scene == "CloverKettle" && game.Dialogs.Count == 0);
        game.Spin();
        Assert.Equal("CloverKettle", game.Machine.slotMachineConfig!.name);
    });

    [Fact]
    public void The_loading_picture_covers_the_old_scene_before_that_goes() => PlayedGame.Run(Seat.Seasoned, game =>
    {
        // Stops at the moment the scene's name changes and checks there that the panel is fully
        // opaque and the flying coins are invisible. A check made later could miss a flash of the
        // bare scene.
        void Changes(string scene)
        {
            game.Until(() => game.Scene == scene);
            Assert.Equal(1, Group.AlphaOf(game.Find("LoadingDialog/LoadPanel")), 2);
            Assert.All(FlyBezier.BezierParent.Children, coin => Assert.Equal(0, Group.AlphaOf(coin), 2));
        }

        game.Stage.Bus.Send(AddAmount.CollectBonus, game.Stage.Root, PathType.Position, 15);
        game.Wait(0.7);
        // Without coins in the air the check on their opacity would pass on an empty list and
        // prove nothing.
        Assert.NotEmpty(FlyBezier.BezierParent.Children);
        IMachineOpener.Current.OpenSceneExchange("OrchardRiot", new QMAction());
        Changes("OrchardRiot");
        game.CloseDialogs();
        // Gives dialogs that come up late a second to appear, so that the next call closes them
        // before the home button is pressed.
        game.Wait(1);
        game.CloseDialogs();
        game.Input.Press(game.Find("TopBar/Left/BtnHome"));
        game.Input.Release();
        Changes("Lobby");
    });

    [Fact]
    public void An_entrance_that_fails_after_a_tap_on_LOBBY_is_no_matter_any_more() => PlayedGame.Run(
        Seat.Seasoned, static game =>
    {
        // Loses only the request to enter a machine; the rest of the traffic goes through.
        game.Server.Faults = static path => path.EndsWith("enterMachine") ? Fault.LoseRequest : Fault.None;
        IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
        Node? Panel() => game.Stage.Root.GetBelow<LoadingDialog>()?.Node.Find("LoadPanel/LoadPanel");
        // While the panel or slider is missing the value is null and the comparison false, so this
        // keeps waiting instead of throwing.
        game.Until(() => Panel()?.Find("Slider")?.Get<Slider>()?.Value >= 0.8f);
        Panel()!.Find("BtnLobby")!.ActiveSelf = true;
        game.Input.Click("LoadPanel/BtnLobby");
        // Time for the lost entrance to come to its end, which must neither open a dialog nor
        // leave the lobby.
        game.Wait(20);
        Assert.Equal(("Lobby", 0), (game.Scene, game.Dialogs.Count));
    });

    /// <summary>
    /// The three times place the release differently: 0 lets go before the second dialog is asked
    /// for, 0.6 after it, and 1.1 only once the first dialog is on the screen.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.6)]
    [InlineData(1.1)]
    public void A_dialog_for_a_new_place_lets_the_spin_end_that_a_finger_has_begun(double held) => PlayedGame.Run(
        Seat.Seasoned, game =>
    {
        game.Enter("OrchardRiot", closeDialogs: false);
        game.Until(() => game.Reaches(game.Find("BottomBar/BtnSpin")));
        game.Input.Press();
        Open("News");
        game.Step();
        game.Wait(held);
        if (held == 0) game.Input.Release();
        Open("More");
        if (held < 1) game.Input.Release();
        // Two dialogs are waiting by now, yet the spin must still be running.
        Assert.True(game.Machine.spinning);
        game.Until(() => game.Dialogs.Count > 0);
        Assert.Equal(("News", false), (game.Dialogs[0].Node.Name, game.Machine.spinning));

        // A finger that is still there lets go of the dialog, not of SPIN.
        Open("Last");
        game.Input.Release();
        game.Wait(0.5);
        // However long the finger stayed, it has caused one spin and hasn't switched on the
        // automatic run.
        Assert.Equal((1, false), (UserProfile.Instance.spinCount, game.Machine.autoRun));
        game.Dialogs[0].ForceClose();
        // The waiting dialogs come up one by one, in the order in which they were opened.
        game.Until(() => game.Dialogs is [{ Node.Name: "More" }]);
        game.Dialogs[0].ForceClose();
        game.Until(() => game.Dialogs is [{ Node.Name: "Last" }]);
        game.Dialogs[0].ForceClose();

        // Opens a bare dialog that fills its parent and takes touches, so a finger still down
        // comes to lie on it.
        static void Open(string name) => DialogManager.Open<UIDialog>(loadGameobjet: (_, _) =>
        {
            var news = new Node(name).Stretch();
            news.Add<TouchArea>();
            return news;
        });
    });

    [Theory]
    [InlineData("OrchardRiot")]
    [InlineData("")]
    public void A_tap_on_LOBBY_while_a_machine_is_made_ready_leads_there(string from) => PlayedGame.Run(
        Seat.Seasoned, game =>
    {
        // An empty name means that the way starts in the lobby instead of in another machine.
        if (from != "") game.Enter(from);
        IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
        Node? Panel() => game.Stage.Root.GetBelow<LoadingDialog>()?.Node.Find("LoadPanel/LoadPanel");
        game.Until(() => Panel() != null);
        // It shows when the way has taken ten seconds.
        Panel()!.Find("BtnLobby")!.ActiveSelf = true;
        // By then the server has let the player in.
        game.Until(() => Panel()?.Find("Slider")?.Get<Slider>()?.Value > 0.8f);
        game.Input.Press(Panel()!.Find("BtnLobby")!);
        game.Input.Release();
        game.Until(() => game.Scene == "Lobby" && game.Dialogs.Count == 0);
        // Leaves time for a late entrance to pull the player out of the lobby, which must not
        // happen. Afterwards the same machine has to open and spin as usual.
        game.Wait(2);
        Assert.Equal(("Lobby", ""), (game.Scene, AudioManager.senceName));
        game.Enter("CloverKettle");
        game.Spin();
    });

    [Fact]
    public void A_game_that_begins_anew_while_a_known_machine_opens_does_so() => PlayedGame.Run(
        Seat.Seasoned, static game =>
    {
        game.Enter("CloverKettle");
        game.Click("TopBar/Left/BtnHome");
        game.Until(() => game.Scene == "Lobby" && game.Dialogs.Count == 0);
        IMachineOpener.Current.OpenSceneExchange("CloverKettle", new QMAction());
        // Called with no step in between, so the machine is still being opened; the loading scene
        // has to win.
        INotices.Current.LoadLoadingScene();
        game.Until(() => game.Scene == "Loading");
    });

    [Fact]
    public void A_link_puts_its_machine_first_and_unlocks_it_in_the_lobby_that_it_opens() => PlayedGame.Run(
        Seat.Newcomer, static game =>
        {
            // The link writes the name in lower case while the card and the scene are called
            // "Rodido", so finding the machine must not depend on case.
            QMCross.ExeDeeplink("brixa://lobby?adtheme=rodido");
            game.Step();
            game.Click("Rodido");
            game.Until(() => game.Scene == "Rodido");
        });
}
