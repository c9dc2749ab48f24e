using Game.Dialogs;
using Game.Slots.Data;

namespace Game.Features.Kit;

/// <summary>
/// A button of an event that leads somewhere: to its rules, standings or boosters, into its game, to the shop or the reels.
/// </summary>
public class EventDoor : Component
{
    public const string Main = "Main", Shop = "Shop", Reels = "Reels";

    /// <summary>The event, as <see cref="LiveEvents.Find"/> knows it.</summary>
    public string feature = "";

    /// <summary>A screen, "Main" for the event's main dialog, "Shop" or "Reels".</summary>
    public string opens = Main;

    /// <summary>Of the bundle that the screen belongs to.</summary>
    public string part = Main;

    protected override void Created() =>
        MonoFun.FindButtonAndSetOnClick(Node, "", () => Open(feature, opens, part, Node.Name));

    /// <summary>Why the player can't go there, in the words of a button; empty when he can.</summary>
    public static string Obstacle(string feature) => LiveEvents.Find(feature) switch
    {
        { } game when game.CheckLimitLevel() => $"REACH LEVEL {game.levelLimit}",
        { } game when !game.IsGameReady() => "IT HAS ENDED",
        _ => "",
    };

    /// <param name="source">What was tapped, for the event log.</param>
    public static void Open(string feature, string opens, string part, string source)
    {
        var manager = LiveEvents.Find(feature);
        switch (opens)
        {
            case "":
                break;
            case Shop:
                MonoFun_Slot.OpenShopWithAction(source);
                break;
            case Reels:
                GoPlay();
                break;
            case Main:
                manager?.OpenIndieGameMainPanelDialog();
                break;
            case var screen when manager != null:
                manager.OpenDialog(screen, part: part);
                break;
            default:
                Actions.IDialogOpener.Current.Open(new(opens, null, AtOnce: true));
                break;
        }
    }

    /// <summary>Out of all windows over the reels; from the lobby into the machine that was played last.</summary>
    public static void GoPlay()
    {
        if (PlayContext.Current.Machine != null)
        {
            foreach (var window in DialogManager.Instance.Showing.ToArray()) window.Close();
            return;
        }
        var machines = DataConfigManager.GetInstance();
        DialogManagerInstance.OpenSceneExchange(null, null,
            machines.GetCurrentSlotMachineConfig() ?? machines.GetSlotMachineConfigByName("RadeDiz7_5Line"));
    }
}
