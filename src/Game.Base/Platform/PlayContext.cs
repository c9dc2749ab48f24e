namespace Game.Platform;

/// <summary>Where the player is, for reports and replies. The lobby and the machines keep it true.</summary>
public sealed class PlayContext
{
    /// <summary>Under this name the machine played last is stored.</summary>
    public const string LastMachineKey = "lasPlayedMachineConfigName";

    public static PlayContext Current => Stage.Current.Service(static () => new PlayContext());

    /// <summary>How many machines the player's level opens. The list of machines counts them.</summary>
    public static Func<int> OpenMachines { get; set; } = static () => 0;

    /// <summary>No machine has anything under way whose coins the balance is still to show.</summary>
    public static Func<bool> Rests { get; set; } = static () => true;

    /// <summary>The open machine; null in the lobby.</summary>
    public string? Machine { get; set; }

    /// <summary>The machine played last.</summary>
    public string LastMachine { get; set; } =
        SharedPrefs.GetStringDecrypt(LastMachineKey);
}
