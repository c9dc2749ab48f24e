using Engine.Graphics;
using Game.Resources;
using Game.Slots.Data;

namespace Game.Slots.Runtime;

/// <summary>The way from a machine to the lobby. Whoever changes scenes puts it in.</summary>
public static class SceneExchange
{
    /// <summary>Gets who asks.</summary>
    public static Action<string> ToLobby { get; set; } = static _ => { };
}

/// <summary>The screens of machines: a machine's own, such as "OrchardRiot.MachineMiddlePanel", else the common one.</summary>
public static class MachineTemplates
{
    /// <summary>Where it is played: the screen that is called like the machine, else the one that its configuration names.</summary>
    public static string Scene(MachineConfig machine) => Templates.Has(machine.name) ? machine.name : machine.LoadScene;

    public static Node? Load(string machine, string part) => AssetBundle.LoadTemplate(machine, "Machine" + part);
}

/// <summary>Builds the machine of a scene.</summary>
public class SlotConsole : Component
{
    public SlotMiddlePanel? slotMiddlePanel { get; set; }

    protected override void Created()
    {
        Listen<SlotController, GameCallback, GameCallback>(SlotControllerConstants.InitSlotScene, Init);
        OnAwake();
    }

    public virtual void OnAwake() { }

    /// <summary>A machine that can't be built leads back to the lobby.</summary>
    public virtual void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        try
        {
            CreateMiddlePanle(slotController);
            slotMiddlePanel!.Init(slotController, onStop, onStart);
        }
        catch (Exception e)
        {
            CloudReport.LogEvent("LoadMachineError", new Dict { ["errormessage"] = e.Message, ["filename"] = SlotController.machineName });
            Stage.Report(e, $"machine {SlotController.machineName}");
            UserProfile.Instance.Save();
            SceneExchange.ToLobby(Node.Name);
        }
    }

    void CreateMiddlePanle(SlotController slotController)
    {
        slotMiddlePanel = Node.GetBelow<SlotMiddlePanel>();
        if (slotMiddlePanel != null) return;
        var config = slotController.slotMachineConfig ?? throw new InvalidOperationException($"there is no machine '{SlotController.machineName}'");
        var panel = MachineTemplates.Load(config.name, "MiddlePanel") ?? throw new FileNotFoundException($"{config.name} has no middle panel");
        slotMiddlePanel = panel.GetOrAdd<SlotMiddlePanel>();
        Node.Add(panel).SiblingIndex = 0;
    }
}

/// <summary>The top of a machine's own part of the scene. Its child "ReelsPanel", or else the first node that has one, carries the machine.</summary>
public class SlotMiddlePanel : Component
{
    public virtual void Init(SlotController slotController, GameCallback onStop, GameCallback onStart)
    {
        var group = Node.GetOrAdd<MachineGroupController>();
        var machine = Node.Find("ReelsPanel")?.Get<MachineController>() ?? Node.GetBelow<MachineController>() ?? throw new InvalidOperationException("no machine on 'ReelsPanel'");
        machine.OnEnter();
        var state = new MachineGameState
        {
            currentBetNumber = UserProfile.Instance.currentBetNumber, forAutoSpin = slotController.ForAutoSpin, slotMachineConfig = slotController.slotMachineConfig,
        };
        machine.InitReels(group, new SceneMachineAnimationProcess(state), state, "", onStop, onStart);
        group.SetCurrentMachine(machine, null, null);
        slotController.machineGroupController = group;
        group.Init(slotController, onStop, onStart);
        group.AddMachine(machine.Node.Name, machine);
        machine.TranIn();
        machine.reelsAnimation.Rehearse();
    }
}

/// <summary>Holds the machine's background, loaded when the scene is set up unless the scene has one.</summary>
public class SlotBackgroundParent : Component
{
    protected override void Created()
    {
        Listen("OnSceneInit", OnSceneInit);
        OnAwake();
    }

    public virtual void OnAwake() { }

    void OnSceneInit()
    {
        if (Node.Find("BGPanel") != null || SlotController.Current?.slotMachineConfig is not { } config) return;
        if (MachineTemplates.Load(config.name, "BGPanel") is not { } panel) return;
        panel.Name = "BGPanel";
        Node.Add(panel);
    }
}

/// <summary>A background of two pictures.</summary>
public class SlotBackground : Component
{
    public Image? bg1, bg2;

    public void ChangeSprite(string bgSprite)
    {
        MonoFun.SetImage_Texture(bg1, bgSprite);
        MonoFun.SetImage_Texture(bg2, bgSprite);
    }

    public void ChangerColor(float c_r, float c_g, float c_b, float c_a)
    {
        if (bg1 != null) bg1.Colour = new(c_r, c_g, c_b, c_a);
        if (bg2 != null) bg2.Colour = new(c_r, c_g, c_b, c_a);
    }
}

/// <summary>A background that changes its look during free spins.</summary>
public class BackgroundPanel : Component
{
    protected override void Created() => OnAwakeBackgroundPanel();
    protected override void Gone() => OnDestroyBackgroundPanel();

    public virtual void OnAwakeBackgroundPanel()
    {
        Stage.Bus.Listen(SlotControllerConstants.OnEnterFreespin, OnEnterFreespin);
        Stage.Bus.Listen(SlotControllerConstants.OnQuitFreespin, OnQuitFreespin);
    }

    public virtual void OnDestroyBackgroundPanel()
    {
        Stage.Bus.Forget(SlotControllerConstants.OnEnterFreespin, OnEnterFreespin);
        Stage.Bus.Forget(SlotControllerConstants.OnQuitFreespin, OnQuitFreespin);
    }

    public virtual void OnEnterFreespin() { }
    public virtual void OnQuitFreespin() { }
}
