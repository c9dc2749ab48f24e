namespace Server;

/// <summary>What a bad network does to one request or push. Tests ask for these.</summary>
public enum Fault
{
    None,

    /// <summary>The request never arrives.</summary>
    LoseRequest,

    /// <summary>The request is handled, its reply gets lost.</summary>
    LoseReply,

    /// <summary>The reply comes late.</summary>
    Delay,

    /// <summary>The request arrives twice.</summary>
    Repeat,

    /// <summary>The connection breaks in the middle of the reply or push.</summary>
    Cut,

    /// <summary>The reply or push arrives with wrong letters.</summary>
    Garble,
}
