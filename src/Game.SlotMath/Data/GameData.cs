namespace Game.Slots.Data;

/// <summary>The base of machines' bonus and post-spin games: draws the game's award together with the spin.</summary>
public class GameData(string name, Dict? gameInfos)
{
    public readonly Dict gameInfos = gameInfos ?? [];
    public GameAward gameAward = new();

    /// <summary>"bg" for the bonus game, "pg" for the post-spin game.</summary>
    public string name = name;

    public void CreateData(MachineData machineData)
    {
        GetGameAward().v = 0;
        Clear();
        CreateGameAward(machineData);
    }

    public virtual void CreateGameAward(MachineData machineData) => gameAward.n = name;
    public virtual GameAward GetGameAward() => gameAward;

    /// <summary>From the award's JSON; here only its name and value.</summary>
    public virtual void SetGameAward(string awardInfo) => gameAward = Read<GameAward>(awardInfo);

    protected static T Read<T>(string awardInfo) where T : GameAward, new() =>
        Json.ToObject<T>(awardInfo == "" ? "{}" : awardInfo) ?? new T();

    public virtual void Clear() => gameAward.v = 0;

    /// <summary>
    /// What the tools shall report and the test of all machines shall play, beside the bonus game as such.
    /// </summary>
    public virtual IEnumerable<MachineFeature> Features => [];

    /// <summary>The jackpots in what it pays, perhaps with -1 for none: their pools start anew.</summary>
    public virtual IEnumerable<int> WonJackpots => [];

    /// <summary>Does to the rules what the bonus scene does: here it credits what was drawn.</summary>
    public virtual void Simulate(MachineData machineData, ISimulation scene) =>
        scene.Credit(machineData.GetBonusGameWin());

    /// <summary>After each raw draw: may change drawn values.</summary>
    public virtual void ChangeValueOnCreateRaw(MachineData machineData) { }

    /// <summary>Before each raw draw: may set the machine's <see cref="MachineData.middlePositions"/>.</summary>
    public virtual void SetMiddlePosition(MachineData machineData) { }
}

/// <summary>A named weight of a post-spin game.</summary>
public sealed class ElementData(Dict? info)
{
    public readonly string name = DictionaryUtil.GetStringValue(info, "", "name");
    public readonly int weight = DictionaryUtil.GetIntValue(info, 0, "weight");
}

/// <summary>Marks what a scene can be handed.</summary>
public class IData;
