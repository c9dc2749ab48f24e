using System.Collections;
using System.Globalization;
using Engine.Controls;
using Engine.Graphics;
using Engine.Input;
using Engine.Screens;
using Engine.Timing;
using Game.Actions;
using Game.Audio;
using Game.Dialogs;
using Game.Resources;
using Game.Slots.Data;
using Game.Slots.Runtime;

namespace Game.Lobby;

/// <summary>
/// Covers the change of scenes. On the way into a machine it brings the machine's file and bundle and asks the server
/// to let the player in; whatever fails leads back to the lobby.
/// </summary>
public sealed class LoadingDialog : UIDialog, ILoadingDialog
{
    const string Lobby = "Lobby";
    const float BundleShare = 0.8f;
    const float LeavingTime = 0.2f;

    /// <summary>Seconds in which a new scene is seen before anything opens over it.</summary>
    const float Look = 0.5f;

    /// <summary>For a new scene to put its parts into their places, unseen.</summary>
    const float SettlingTime = 0.15f;

    const double LongestPainting = 5;

    [Child("LoadPanel/LoadPanel/Slider")] Slider Slider = null!;
    [Child("LoadPanel/LoadPanel/Slider/Text")] Label SliderText = null!;
    [Child("LoadPanel/LoadPanel/Slider/DescText")] Label DescText = null!;
    [Child("LoadPanel/LoadPanel/BtnLobby")] Button BtnLobby = null!;
    [Child("LoadPanel/Logo")] Node? title = null;
    [Child("LoadPanel/Machine")] MachineCardArt? art = null;

    SliderSmoothMgr SliderSmoothMgr = null!;
    MachineConfig? config;
    string sceneName = "";
    bool configIsLoad, loaderror, isReturn, _downloaded, _usesBundle;
    Routine? _entering;

    sealed class Flag { public bool On; }

    static Flag Own => Stage.Current.Service(static () => new Flag());

    /// <summary>Scenes are being changed.</summary>
    public static bool IsLoading { get => Own.On; private set => Own.On = value; }

    public override void InitUI()
    {
        IsLoading = true;
        SceneRenderer.Of(Stage).Cover = Node;
        FlyBezier.FadeAll();
        base.InitUI();
        Features.ThemeBGManager.Dress(Node.Find("LoadPanel")!, Features.ThemeBGManager.Instance.GetThemeLoadPanel());
        SliderSmoothMgr = Slider.Node.GetOrAdd<SliderSmoothMgr>();
        SliderText.Text = "0%";
        DescText.Text = "";
        BtnLobby.Clicked.Add(OnBtnLobby);
    }

    public override void OnBeforeShowOutAnimation()
    {
        base.OnBeforeShowOutAnimation();
        // Whatever closes it: a late answer must not change scenes any more.
        isReturn = true;
        StopAll();
        SceneRenderer.Of(Stage).Cover = null;
        DialogManager.Instance.LetLook(LeavingTime + Look);
    }

    protected override void Gone()
    {
        base.Gone();
        IsLoading = false;
    }

    public void LoadScene(object data) => Run(Loading(data));

    IEnumerator Loading(object data)
    {
        if (data is not MachineConfig machine)
        {
            sceneName = (string)data;
            yield return BackToLobby(sceneName);
            yield break;
        }
        // A sign-up that was answered late has made the machines anew, behind the lobby's cards.
        machine = DataConfigManager.GetInstance().GetSlotMachineConfigByName(machine.name) ?? machine;
        (config, sceneName) = (machine, MachineTemplates.Scene(machine));
        SlotController.Coming = SlotController.machineName = AudioManager.senceName = machine.name;
        if (art != null && title != null)
        {
            art.Show(MachineArt.Of(machine.name));
            (art.Node.ActiveSelf, title.ActiveSelf) = (true, false);
        }
        if (machine.IsDataInit)
        {
            configIsLoad = true;
            LoadBunldeSuccess();
            yield break;
        }
        SliderSmoothMgr.minDuration = 10;
        SliderSmoothMgr.SetValueSmooth(0.1f, part => SliderText.Text = Utilities.TestPercentString(part),
            SetBtnLobbyActive);
        ResourceManager.Instance.LoadResourceName("Machines/" + machine.nameToLower, OnMachineConfigLoaded, 10,
            oopstRetry: true, IsWanted);
    }

    /// <summary>Who has gone back to the lobby needn't hear what has failed since.</summary>
    bool IsWanted() => !Destroyed && !isReturn;

    void OnMachineConfigLoaded(bool success, LoadResourceRequest? request)
    {
        // A late answer after the player has gone back.
        if (Destroyed || isReturn) return;
        configIsLoad = true;
        try
        {
            loaderror = !success;
            if (success)
            {
                SliderSmoothMgr.Kill();
                config!.ParseDict(request!.GetDownLoadData());
                LoadBunldeSuccess();
                return;
            }
            if (Device.Current.NetworkReachable)
                GameConsole.LogCodeException(request?.Error() ?? $"{config!.name} isn't listed");
            SetBtnLobbyActive();
        }
        catch (Exception e)
        {
            // Without its file the machine can't be played: the bar would stand still for ever.
            CloudReport.LogCodeException($"LoadingDialog:{e}");
            loaderror = true;
            ToLobby();
        }
        Unload();
    }

    void LoadBunldeSuccess()
    {
        var name = config!.nameToLower;
        var info = ResourceManager.Instance.GetBoundleResourceInfo(name);
        var size = info != null && !CustomCaching.Instance.BundleIsCaching(name, info.GetHash()) ? info.s : 0;
        ShowRest(size);
        var started = Stage.Clock.Real;
        (_downloaded, _usesBundle) = (false, true);
        this.After(10, SetBtnLobbyActive);
        try
        {
            AssetBundleManager.LoadAssetBundleWithProgress(name, part =>
            {
                if (Destroyed || isReturn) return;
                _downloaded = true;
                ShowRest(size * (1 - part));
                SetSliderValue(part * BundleShare);
            }, success => OnBundleLoaded(success, started));
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"LoadingDialog:{e}");
            ToLobby();
        }
    }

    void ShowRest(double megabytes) => DescText.Text = megabytes > 0
        ? string.Create(CultureInfo.InvariantCulture, $"Downloading {megabytes:N2}MB") : "";

    void OnBundleLoaded(bool success, double started)
    {
        if (Destroyed || isReturn) return;
        DescText.Text = "";
        var trace = new Dictionary<string, string>
        {
            ["G"] = sceneName, ["T"] = Math.Ceiling(Stage.Clock.Real - started).ToString(CultureInfo.InvariantCulture),
        };
        if (!success)
        {
            if (_downloaded) ThirdPartyTraceManager.Instance.DOWNLOAD_MACHINE_FAIL_Trace(trace);
            GameConsole.LogCodeException("LoadResourceError");
            Unload();
            ToLobby();
            return;
        }
        try
        {
            if (_downloaded) ThirdPartyTraceManager.Instance.DOWNLOAD_MACHINE_SUCCESS_Trace(trace);
            // A bundle that was here already has done its share of the bar too.
            SetSliderValue(BundleShare);
            new EnterMachineRequest(SlotController.machineName, null,
                new WebRequestQMEvent().SetRequestCallBackWithOnEnd(OnEntered))
            {
                Wanted = IsWanted,
            }.Send();
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"LoadingDialog:{e}");
            INotices.Current.OpenNetworkError(null);
        }
    }

    void OnEntered(Dict? reply, bool success)
    {
        if (success && !Destroyed && !isReturn)
            _entering = Run(LoadingSence(sceneName, LetLook, Slider.Value));
    }

    /// <summary>
    /// The machine is seen for half a second before anything opens over it, and nothing opens over a spin or what it
    /// has won, nor under a finger that is about to spin.
    /// </summary>
    static void LetLook()
    {
        var machine = SlotController.Current;
        MonoFun.DelayAction(LeavingTime + Look, Greet);

        void Greet()
        {
            if (machine.Living() is not { } open) return;
            if (InputService.Of(open.Stage).Pointer.Down || open.machineGameState is { spinning: true }
                or { IsInFreeSpin: true } or { IsInBonusGame: true } or { IsInFeatureGame: true }) MonoFun.DelayAction(0.2f, Greet);
            else SlotEventPoint.OnEnterMachine();
        }
    }

    /// <summary>Loads a scene while the bar fills, wakes it, and closes shortly after.</summary>
    IEnumerator LoadingSence(string scene, Action? complete, float initProgress)
    {
        var shown = initProgress;
        // The pause that this takes doesn't show here, and the next scene finds room.
        if (SceneRenderer.Of(Stage).HasDrawn) GC.Collect(2, GCCollectionMode.Aggressive);
        var load = Scenes.Of(Stage).Load(scene, hold: true);
        while (!(load.Progress >= 0.9f && configIsLoad) && !loaderror && !load.Failed)
        {
            if (shown < initProgress + load.Progress * (1 - initProgress)) SetSliderValue(shown += 0.01f);
            yield return Wait.FrameEnd;
        }
        if (load.Failed && scene != Lobby)
        {
            Unload();
            yield return BackToLobby(Lobby);
            yield break;
        }
        // Everything is there: nobody should wait for a bar. What this picture shows is made ready for the new page.
        var latest = Stage.Clock.Real + LongestPainting;
        while (!loaderror && (shown < 1 || SceneRenderer.Of(Stage).Painting && Stage.Clock.Real < latest))
        {
            SetSliderValue(shown = MathF.Min(shown + 0.25f, 1));
            yield return Wait.FrameEnd;
        }
        yield return ComingIn();
        // Windows of the lobby that led here would lie over the machine.
        if (scene != Lobby)
            foreach (var dialog in DialogManager.Instance.Showing.TakeWhile(dialog => dialog != this).ToArray())
                if (dialog.Exists()) dialog.ForceClose();
        load.Allow = true;
        // From here on the way back leads through the scene that wakes now.
        BtnLobby.Enabled = false;
        MonoFun.DelayAction(SettlingTime, () => CloseWhenPainted(complete, Stage.Clock.Real + LongestPainting));
    }

    /// <summary>The old scene mustn't be missed through this picture.</summary>
    IEnumerator ComingIn()
    {
        while (animator.Living() is { Over: false }) yield return null;
    }

    /// <summary>No symbol comes in late on a slow computer.</summary>
    void CloseWhenPainted(Action? complete, double latest)
    {
        if (!Destroyed && SceneRenderer.Of(Stage).Painting && Stage.Clock.Real < latest)
        {
            MonoFun.DelayAction(0.02f, () => CloseWhenPainted(complete, latest));
            return;
        }
        complete?.Invoke();
        if (!Destroyed) ForceClose();
    }

    IEnumerator BackToLobby(string scene)
    {
        (configIsLoad, loaderror, SlotController.Coming) = (true, false, "");
        if (NewDay.MayBegin && !EventManager.Instance.KeepsNews)
        {
            yield return ComingIn();
            INotices.Current.LoadLoadingScene();
            yield break;
        }
        // The machine played last comes first after a start; who went on with that one finds it there again.
        var machines = DataConfigManager.GetInstance();
        if (machines.slotOrderMachineConfigs.FirstOrDefault()?.name != machines.LasPlayedMachineConfigName())
            machines.ResetMachineConfigList();
        yield return LoadingSence(scene, () =>
        {
            Stage.Bus.Send(LobbyCardScrollViewNew.OnMoveMachineCardMsg);
            // Once this picture has left: dialogs would come in behind it.
            MonoFun.DelayAction(LeavingTime + 0.15f, SlotEventPoint.OnBackLobbyFormMachine);
        }, 0);
        AudioManager.senceName = "";
    }

    void ToLobby()
    {
        isReturn = true;
        SetSliderValue(0);
        DialogManagerInstance.SceneLeft.Run(new(Lobby, IsWinnerClub: false));
        Run(BackToLobby(Lobby));
    }

    /// <summary>From the lobby there is nothing to load again: the dialog just goes.</summary>
    void OnBtnLobby()
    {
        isReturn = true;
        BtnLobby.Enabled = false;
        DescText.Text = "";
        SliderSmoothMgr.Kill();
        _entering?.Stop();
        Unload();
        if (GameConsole.SlotMachineController != null)
        {
            ToLobby();
            return;
        }
        Scenes.Of(Stage).GiveUp();
        DialogManagerInstance.SceneLeft.Run(new(Lobby, IsWinnerClub: false));
        SlotController.Coming = AudioManager.senceName = "";
        ForceClose();
    }

    void SetBtnLobbyActive() => BtnLobby.Node.ActiveSelf = true;

    void SetSliderValue(float progress)
    {
        progress = MathF.Min(progress, 1);
        SliderText.Text = Utilities.TestPercentString(progress);
        Slider.Value = MathF.Max(progress, 0.0534f);
    }

    void Unload()
    {
        if (_usesBundle) AssetBundleManager.UnloadAssetBundle(config!.nameToLower);
        _usesBundle = false;
    }
}
