namespace Game.Social;

/// <summary>The social network's answer to a login.</summary>
public sealed record LoginResult(string RawResult, string Error = "", bool Cancelled = false)
{
    /// <summary>Why the login has failed; empty when it hasn't.</summary>
    public static string Failure(LoginResult? result) => result switch
    {
        null => "resultNull",
        { Error: not "" } => result.Error,
        { Cancelled: true } => "Cancelled",
        { RawResult: "" } => "Empty Response\n",
        _ => "",
    };
}
