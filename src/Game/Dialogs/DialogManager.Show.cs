using Engine.Graphics;
using Game.Actions;
using Game.Audio;
using Game.Resources;
using Game.Slots.Runtime;

namespace Game.Dialogs;

public sealed partial class DialogManager
{
    /// <summary>One opening: what to show, for whom, and whom to tell.</summary>
    /// <param name="Add">Puts the class on a template that names none.</param>
    sealed record Job(string Name, IQMAction? Action, Func<Node, UIDialog> Add, Action<UIDialog>? Init, Action? Close,
        LoadGameobjet? Load, bool TopAndBottom, Dict? Paras)
    {
        public static Job Of<T>(IQMAction? action, Action<T>? init, Action? close, LoadGameobjet? load,
            bool topAndBottom, Dict? paras) where T : UIDialog, new() =>
            new(typeof(T).Name, action, node => node.Get<T>() ?? node.Add<T>(),
                init == null ? null : dialog => init((T)dialog), close, load, topAndBottom, paras);

        /// <summary>The player has gone where it isn't wanted.</summary>
        public bool IsLate { get; init; }
    }

    /// <summary>
    /// What an event opens in the lobby only has waited in vain when the player is in a machine now, or has meanwhile
    /// done what it asks for.
    /// </summary>
    static bool HasLapsed(Job job, bool inLobby) => inLobby
        && job.Action?.owner is QMEvent wanted && !wanted.CheckSatisfy();

    // Half a frame for what a sum of steps leaves over.
    bool LetsLook => Stage.Current.Clock.Time < _opensAt - Clock.Step / 2;

    bool IsOnTheWay => _showing.Exists(static dialog => dialog is ILoadingDialog);

    /// <summary>
    /// Others wait for a finger already, or for the spin that it has begun. Dialogs of that spin itself don't.
    /// </summary>
    bool WaitsForFinger => _behindFinger.Count > 0 && (BetweenSpins.Now || BetweenSpins.ReelsRun);

    void Queue(Job job)
    {
        if (_showing.Count == 0 && !LetsLook && !WaitsForFinger) Show(job);
        else Wait(job);
    }

    void Wait(Job job)
    {
        if (WaitsForFinger)
        {
            _behindFinger.Add(job);
        }
        else if (_showing.Count == 0 && _waiting.Count == 0 && BetweenSpins.Now && BetweenSpins.IsTouched)
        {
            // The cover comes too late for what the finger begins.
            List<Job> jobs = _behindFinger = [job];
            BetweenSpins.RunUntouched(() =>
            {
                if (jobs != _behindFinger) return;
                _behindFinger = [];
                jobs.ForEach(Queue);
            });
        }
        else
        {
            var inLobby = SlotController.Current == null;
            _waiting.Add(new(job.Name, () => Show(job with { IsLate = HasLapsed(job, inLobby) })));
            CoverPlace();
        }
    }

    /// <summary>Else a dialog would open over the spin or the machine begun while it waited.</summary>
    void CoverPlace() => _cover.ActiveSelf = _showing.Count == 0 && _waiting.Count > 0;

    /// <summary>
    /// The notice of a failed request stays on top, or the player couldn't reach its button: only the wait for the next
    /// try may cover it. What an event opens in a new place, or on the way there, is as unasked as what waits in the
    /// queue, and joins it.
    /// </summary>
    void ShowAtOnce(Job job)
    {
        if (OOPSTDialog.IsShowing && job.Name != nameof(WaitingDailog)) _heldBack.Add(job);
        else if ((Top == null ? LetsLook : IsOnTheWay) && job.Action?.owner is QMEvent) Wait(job);
        else Show(job);
    }

    /// <summary>The notice has gone.</summary>
    internal void ShowHeldBack()
    {
        var held = _heldBack.ToArray();
        _heldBack.Clear();
        Array.ForEach(held, ShowAtOnce);
    }

    void Show(Job job)
    {
        UIDialog? dialog = null;
        try
        {
            var template = job.Load?.Invoke(DialogPrefabLocalPath, job.Name)
                ?? Templates.Load(DialogPrefabLocalPath + job.Name);
            if (template == null) Missing.Dialog(job.Name);
            else if (!job.IsLate) dialog = Make(job, template);
        }
        catch (Exception e)
        {
            CloudReport.LogCodeException($"DialogManager.{job.Name}:{e}");
            dialog.Living()?.Node.Destroy();
            dialog = null;
        }
        if (dialog == null)
        {
            if (job.Action != null) job.Action.IsInterrupted = true;
            Safely(job.Action == null ? null : job.Action.onStart, "onStart");
            Finish(job);
            ShowNextUIDialog();
            return;
        }
        LogOpening(dialog, job.Action);
        if (dialog.IsCanSetPause) AverageFrame.Current.SetPause(true);
        Safely(onDialogOpen, "onDialogOpen");
        _showing.Add(dialog);
        Gate.Current.See(dialog);
        AudioManager.GetInstance()?.UncoverAccompaniment(dialog);
        HeldVeil.PassTo(dialog);
        dialog.OutAction.AddStartMethod(() => HeldVeil.Hold(dialog));
        CoverPlace();
        // The last callback of all: what the dialog added while it was made has run before.
        dialog.AddCloseOnClick(() =>
        {
            Finish(job);
            Unload(job.Action);
            RemoveUIDialog(dialog);
        });
    }

    UIDialog Make(Job job, Node template)
    {
        template.ActiveSelf = false;
        var name = template.Name;
        var dialog = job.Add(template);
        dialog.qmAction = job.Action;
        (job.TopAndBottom ? RootTB : Root).Add(template);
        if (job.Paras != null) dialog.paras = job.Paras;
        template.ActiveSelf = true;
        if (!job.TopAndBottom)
        {
            MonoFun.FindAnimatorSetTrigger(template, "", "in");
            var taken = dialog.TestASDS(_layers, () => GiveCanvas(template));
            _layers += Math.Max(taken, 1);
        }
        Safely(job.Action == null ? null : job.Action.onStart, "onStart");
        Safely(job.Init == null ? null : () => job.Init(dialog), "dialogInitCallBack");
        template.Name = name;
        return dialog;
    }

    static void GiveCanvas(Node dialog)
    {
        if (dialog.Get<Canvas>() == null) dialog.Add<Canvas>();
    }

    static void Finish(Job job)
    {
        Safely(job.Close, "dialogCloseCallBack");
        Safely(job.Action == null ? null : job.Action.onEnd, "onEnd");
    }

    static void Unload(IQMAction? action)
    {
        if (!DictionaryUtil.GetBoolByKey(action?.para, "Unload")) return;
        Safely(() => AssetBundleManager.UnloadAssetBundle(DictionaryUtil.GetDictStringByKey(action?.para,
            "BundleName")), "unload");
    }

    static void LogOpening(UIDialog dialog, IQMAction? action)
    {
        Dict record = [];
        record["DialogName"] = dialog.Node.Name;
        if (action != null)
        {
            record["OnClick"] = DictionaryUtil.GetBoolByKey(action.para, "OnClick");
            record["PlaceMent"] = DictionaryUtil.GetDictStringByKey(action.log, "PlaceMent", "unknow");
        }
        CloudReport.LogEvent("DialogOpen", record);
    }

    void RemoveUIDialog(UIDialog dialog)
    {
        var at = _showing.IndexOf(dialog);
        if (dialog.IsRootDialog && at >= 0)
        {
            var freed = Math.Max(dialog.CanvasLayerVolatility, 1);
            _layers = Math.Max(_layers - freed, 0);
            foreach (var above in _showing[(at + 1)..])
                if (above.Exists()) above.ApplyCanvasLayerVolatility(-freed);
        }
        _showing.Remove(dialog);
        ShowNextUIDialog();
        // It may have reels of its own, which still run.
        if (_showing is [.., var top]) AudioManager.GetInstance()?.ResumeAccompaniment(top);
    }

    void ShowNextUIDialog()
    {
        if (_showing.Count == 0 && _waiting.Count > 0 && !LetsLook)
        {
            var next = _waiting[0];
            _waiting.RemoveAt(0);
            next.Open();
        }
        CoverPlace();
        if (_showing.Count > 0 || _waiting.Count > 0) return;
        _layers = 0;
        AverageFrame.Current.SetPause(false);
        Safely(onAllDialogOpenClosed, "onAllDialogOpenClosed");
    }
}
