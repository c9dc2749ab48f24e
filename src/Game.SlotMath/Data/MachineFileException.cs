namespace Game.Slots.Data;

/// <summary>A machine file that can't be used: names where in the file, and what is wrong there.</summary>
public sealed class MachineFileException : Exception
{
    private MachineFileException(string place, string reason, Exception? inner) : base($"{place}: {reason}", inner) =>
        (Place, Reason) = (place, reason);

    public MachineFileException(string place, string reason) : this(place, reason, null) { }

    public string Place { get; }
    public string Reason { get; }

    /// <summary>
    /// Runs a step of reading; an error in it comes out with the place in front, as in "Paytables/Normal/rule 3: …".
    /// </summary>
    public static T In<T>(string place, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (MachineFileException e)
        {
            throw new MachineFileException($"{place}/{e.Place}", e.Reason, e.InnerException);
        }
        catch (Exception e)
        {
            throw new MachineFileException(place, e.Message, e);
        }
    }

    /// <inheritdoc cref="In{T}"/>
    public static void In(string place, Action read) => In(place, () =>
    {
        read();
        return true;
    });
}
