namespace Game.Slots.Runtime;

/// <summary>
/// Asks the server to let the player into a machine. The scene is loaded when it agrees; a refusal leaves the loading
/// dialog as it is.
/// </summary>
public sealed class EnterMachineRequest : BaseWebRequest
{
    public const string enterMachine_format = "{0}enterMachine";

    /// <summary>Whether the player still waits to be let in: else nobody needs to hear that it has failed.</summary>
    public Func<bool> Wanted { get; init; } = static () => true;

    public EnterMachineRequest(string machineName, Dict? requestDict, IRequestEvent? webRequest)
        : base(string.Format(System.Globalization.CultureInfo.InvariantCulture, enterMachine_format,
            QMConfig.getAccountURL()), null, new EnterMachineResponse())
    {
        foreach (var (key, value) in requestDict ?? []) content[key] = value;
        content["MachineName"] = machineName;
        SpinHooks.Entering.Run(content);
        SetRequestCallBack(webRequest);
    }
}
