/*
 * Opens the game's own dialogs by name through IDialogOpener and follows the queue as they are
 * clicked away. Open and Click both let time pass after they act, so that animations have ended
 * and the next dialog has come in before a test looks. The later tests replace the Device service
 * and send Ask, a request whose outcome is switched by a static flag, to play out a lost network.
 * They end with TakeErrors because those failures are reported as errors.
 */
using System.Collections;
using Engine.Input;
using Engine.Screens;
using Game.Actions;
using Game.Dialogs;
using Game.Network;
using Game.Platform;
using Game.Resources;

namespace Game.Tests.Dialogs;

/// <summary>The real screens, opened and clicked as a player would.</summary>
public sealed class SystemDialogTests : GameFixture
{
    readonly List<string> _log = [];

    public SystemDialogTests()
    {
        DialogManagerInstance.Make();
        WebRequestManager.Instance.Init();
    }

    string Showing => string.Join(' ', DialogManager.Instance.Showing.Select(d => d.Node.Name));

    /// <summary>
    /// Returns the topmost dialog, which is the one asked for only if nothing holds it back in the
    /// queue.
    /// </summary>
    UIDialog Open(string name, string para = "{}", bool atOnce = false)
    {
        var action = new QMAction(Parse(para), null);
        action.SetOnStart(() => _log.Add("+")).SetOnComplete(() => _log.Add("-"));
        Assert.True(IDialogOpener.Current.Open(new(name, action, atOnce)));
        Stage.Advance(0.5);
        return DialogManager.Instance.Showing[^1];
    }

    /// <summary>
    /// Acts on the topmost dialog and expects the button under its ContentPanel. The second that
    /// follows covers the way out and the arrival of the next dialog.
    /// </summary>
    void Click(string button)
    {
        InputService.Of(Stage).Click(DialogManager.Instance.Showing[^1].Node.Find("ContentPanel/" + button)!);
        Stage.Advance(1);
    }

    /// <summary>
    /// An empty button means that the test calls Close itself. Null means that the dialog is never
    /// seen: FakeDialog starts and completes, and the queue goes straight on.
    /// </summary>
    [Theory]
    [InlineData("ErrorDialog", "BtnClose")]
    [InlineData("InputFailedDialog", "BtnAccept")]
    [InlineData("NetWorkDialog", "BtnAccept")]
    [InlineData("CommonAssetBundleDialog", "BtnAccept")]
    [InlineData("UpdateVersionDialog", "BtnClose")]
    [InlineData("LoadingBeforeDialog", "BtnAccept")]
    [InlineData("GDPR3Dialog", "BtnAccept")]
    [InlineData("GDPR3Dialog", "BtnClose")]
    [InlineData("NormalActivityDialog", "BtnAccept")]
    [InlineData("NormalSettlementDialog", "BtnAccept")]
    [InlineData("TestRewardDialog", "BtnAccept")]
    [InlineData("ItemAddDialog", "")]
    [InlineData("FakeDialog", null)]
    public void Each_comes_goes_and_lets_the_next_one_in(string name, string? button)
    {
        // The dialog under test is queued between two ActivityDialogs, so it must both wait for
        // the first and let the last one in.
        Assert.True(IDialogOpener.Current.Open(new("ActivityDialog", null)));
        IDialogOpener.Current.Open(new(name,
            new QMAction().SetOnStart(() => _log.Add("+")).SetOnComplete(() => _log.Add("-"))));
        IDialogOpener.Current.Open(new("ActivityDialog", null));
        Stage.Advance(0.5);
        Assert.Equal("ActivityDialog", Showing);
        Click("BtnClose");
        if (button != null)
        {
            Assert.Equal(name, Showing);
            if (button == "") DialogManager.Instance.Showing[0].Close();
            else Click(button);
        }
        Stage.Advance(0.5);
        Assert.Equal("ActivityDialog", Showing);
        Assert.Equal(["+", "-"], _log);
        // Only the last dialog may be left under the root, so the closed ones have removed their
        // nodes.
        Assert.Single(DialogManager.Instance.Root.Children);
        Assert.Empty(Errors);
    }

    [Fact]
    public void A_dialog_that_is_destroyed_frees_the_queue()
    {
        var first = Open("ErrorDialog");
        IDialogOpener.Current.Open(new("ActivityDialog", null));
        // Destroying the node goes past Close, yet the action must complete and the next dialog
        // come in.
        first.Node.Destroy();
        Stage.Advance(0.1);
        Assert.Equal("ActivityDialog", Showing);
        Assert.Equal(["+", "-"], _log);
    }

    /// <summary>
    /// A first BtnCancel does not settle the matter, since the second click still finds a dialog to
    /// answer. Only a second refusal counts, and in all three rows a choice is recorded.
    /// </summary>
    [Theory]
    [InlineData("BtnAccept", true)]
    [InlineData("BtnCancel BtnAccept", true)]
    [InlineData("BtnCancel BtnCancel", false)]
    public void Consent_is_given_or_refused_once(string clicks, bool granted)
    {
        Open("GDPR1Dialog", atOnce: true);
        foreach (var button in clicks.Split(' ')) Click(button);
        Assert.Equal(("", granted, true), (Showing, GDPR.IsGdprGranted, GDPR.HasSelectedGDPR));
    }

    [Fact]
    public void The_settings_lead_to_the_terms_with_the_question_as_long_as_it_is_open()
    {
        Open("SettingDialog");
        Click("BtnTerms");
        Assert.Equal("SettingDialog GDPR2Dialog", Showing);
        // Once consent is given, the same button leads to GDPR3Dialog instead of GDPR2Dialog.
        Click("BtnAccept");
        Click("BtnTerms");
        Assert.Equal("SettingDialog GDPR3Dialog", Showing);
    }

    [Fact]
    public void A_notice_before_the_lobby_takes_all_from_its_action_and_may_stay()
    {
        Open("LoadingBeforeDialog",
            "{'ButtonAction': {'Type': 'EventAction', "
                + "'Para': {'TitleText': 'HELLO', 'ButtonText': 'go', 'IsCloseButton': true}}}");
        var panel = DialogManager.Instance.Showing[0].Node.Find("ContentPanel")!;
        Assert.Equal(("HELLO", "GO", false), (panel.Get<Engine.Graphics.Label>("Title")!.Text,
            panel.Get<Engine.Graphics.Label>("BtnAccept/Text")!.Text, panel.Find("BtnClose")!.Active));
        Click("BtnAccept");
        // With these parameters the dialog stays after BtnAccept; without any, the same button
        // closes it.
        Assert.Equal("LoadingBeforeDialog", Showing);
    }

    [Fact]
    public void Waiting_shows_only_after_a_while_and_ends_however_soon_the_answer_comes()
    {
        var dialogs = GameDialogManager.Instance!;
        dialogs.openWaitDialog(false, 5);
        // Closed before a frame has passed, so the dialog must not turn up later.
        dialogs.closeWaitingDialog();
        Stage.Advance(0.1);
        Assert.Equal("", Showing);
        dialogs.openWaitDialog(true, 1);
        // The second call overrides the first, which asked to quit after 1. The dialog is still
        // there after 0.4 + 0.2 + 1 = 1.6 and goes only when told.
        dialogs.openWaitDialog(false, 1);
        Stage.Advance(0.4);
        var picture = DialogManager.Instance.Showing[0].Node.Find("BgImage")!;
        Assert.False(picture.Active);
        // The dialog is there from the start but its picture is hidden at 0.4 and visible at 0.6,
        // so short waits show no picture.
        Stage.Advance(0.2);
        Assert.True(picture.Active);
        Stage.Advance(1);
        Assert.Equal("WaitingDailog", Showing);
        dialogs.closeWaitingDialog();
        Stage.Advance(0.3);
        Assert.Equal("", Showing);
    }

    [Fact]
    public void A_bundle_that_never_comes_still_lets_the_dialog_open()
    {
        // Lists the bundle as a known one without loading it, so that the dialog has something to
        // wait for.
        ResourceManager.MergeDictionary((ResourceManager.Instance.localVersion = new()).versionDict,
            new() { [ResourceManager.AddBundlePath("fair")] = new() { m = "x" } });
        Assert.False(AssetBundleManager.IsLoaded("Fair"));
        var action = new QMAction(Parse("{'isAsyncLoad': true}"), null).SetOnComplete(() => _log.Add("-"));
        DialogManagerInstance.OpenAssetBundleDialog_Unload<NetWorkDialog>(action, "Fair", null,
            () => _log.Add("closed"));
        Stage.Advance(1);
        Assert.Equal("AsyncLoadAssetBundleDialog", Showing);
        // After 7 seconds in all the wait has been given up, and the dialog opens without its
        // bundle.
        Stage.Advance(6);
        Assert.Equal("NetWorkDialog", Showing);
        Click("BtnAccept");
        Assert.Equal(["closed", "-"], _log);
    }

    [Fact]
    public void Nothing_covers_the_notice_of_a_failed_request()
    {
        // The new device takes over the content path of the current one and differs only in having
        // no network.
        Stage.SetService(new Device { ContentPath = Device.Current.ContentPath, NetworkReachable = false });
        (Ask.Works, Ask.Sent) = (false, 0);
        Open("SettingDialog");
        new Ask().Send();
        Stage.Advance(0.6);
        Assert.True(IDialogOpener.Current.Open(new("ErrorDialog", null, AtOnce: true)));
        Stage.Advance(0.6);
        // The opener accepted ErrorDialog, but even AtOnce does not put it over OOPSTDialog. It
        // comes in after the retry succeeds and the notice has gone.
        Assert.Equal("SettingDialog OOPSTDialog", Showing);
        Ask.Works = true;
        Click("BtnAccept");
        Stage.Advance(1);
        Assert.Equal("SettingDialog ErrorDialog", Showing);
        TakeErrors();
    }

    /// <summary>
    /// Finishes at once and fails or succeeds by Works. Both fields are static and outlive a test,
    /// so each test sets them before it sends.
    /// </summary>
    sealed class Ask : BaseRequest
    {
        public static bool Works;
        public static int Sent;

        public Ask() => maxreTryTime = 0;

        protected override IEnumerator SendIEnumerator()
        {
            // Counts each attempt, so resending shows as a number above the count of requests
            // made.
            Sent++;
            WebRequestManager.Instance.AppendHttp(this);
            yield break;
        }

        public override bool isDone() => true;
        /// <summary>
        /// The response code stays 200, so failure is told by this method alone.
        /// </summary>
        public override bool isError() => !Works;
        public override long GetRespondCode() => 200;
    }

    /// <summary>
    /// Offline, an answer after 2 seconds is in time and one after 9 comes too late, so the game
    /// begins anew. Online there is nothing to wait for and it restarts without a wait.
    /// </summary>
    [Theory]
    [InlineData(false, 2, false)]
    [InlineData(false, 9, true)]
    [InlineData(true, 0, true)]
    public void A_lost_connection_is_waited_for_or_the_game_begins_anew(bool online, double back, bool restarts)
    {
        var restarted = false;
        Stage.SetService(new Device { ContentPath = Device.Current.ContentPath, NetworkReachable = online,
            BeginAnew = () => restarted = true });
        (Ask.Works, Ask.Sent) = (false, 0);
        new Ask().Send();
        // Two failed requests share one OOPSTDialog.
        new Ask().Send();
        Stage.Advance(0.6);
        Assert.Equal("OOPSTDialog", Showing);
        Assert.True(DialogManager.ClosActiveTopDialog()); // The back key presses its only button.
        if (!online) Assert.Equal("OOPSTDialog WaitingDailog", Showing);
        Stage.Advance(back);
        Ask.Works = true;
        Stage.Advance(2);
        Assert.Equal("", Showing);
        TakeErrors();
        Assert.Equal(restarts, restarted);
        // The two requests account for 2 sends. More happen only offline, where they are tried
        // again during the wait.
        Assert.Equal(!online, Ask.Sent > 2);
    }
}
