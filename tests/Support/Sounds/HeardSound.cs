namespace Support.Sounds;

/// <summary>A sound that a game has played, and when: in seconds of listening.</summary>
/// <param name="Tune">Music that goes on until something ends it; no two of those may sound together.</param>
public sealed record HeardSound(string Name, double From, bool Tune)
{
    public double To { get; internal set; } = From;

    /// <summary>Seconds of it that sounded while another tune did, and which.</summary>
    public double Clash { get; internal set; }
    public string ClashesWith { get; internal set; } = "";

    /// <summary>The machine that was played, or the lobby.</summary>
    public string Place { get; init; } = "";

    /// <summary>The tune that it was heard over.</summary>
    public HeardSound? Over { get; internal set; }

    /// <summary>How much of it lay on each of the twelve notes from C on.</summary>
    public double[] Notes { get; internal set; } = [];

    /// <summary>The part of its notes that the tune under it doesn't have.</summary>
    public double? Foreign => Tune || Over == null ? null : ForeignNotes.In(Notes, Over.Notes);
}
