namespace Support.Sounds;

/// <summary>A sound that a game has played, and when: in seconds of listening.</summary>
/// <param name="Tune">Music that goes on until something ends it; no two of those may sound together.</param>
public sealed record HeardSound(string Name, double From, bool Tune)
{
    public double To { get; internal set; } = From;

    /// <summary>Seconds of it that sounded while another tune did, and which.</summary>
    public double Clash { get; internal set; }
    public string ClashesWith { get; internal set; } = "";
}
