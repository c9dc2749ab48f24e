using System.Runtime.CompilerServices;
using Game.Actions;

namespace Game.Profile;

/// <summary>One kind of puzzle piece, such as "GoldWildCardPuzzles".</summary>
public sealed class Puzzles(string type)
{
    /// <summary>So many make one item.</summary>
    public const int Pieces = 100;

    public string type { get; } = type;
    public int count { get; internal set; }

    /// <summary>The kind of award that the pieces make.</summary>
    public string Item => type.Replace("Puzzles", "");
}

/// <summary>The player's puzzle pieces, as the replies tell them.</summary>
public sealed class PuzzlesManager : Manager
{
    public const string OnUpdatePuzzlesMsg = "OnUpdatePuzzlesMsg";

    readonly OrderedDictionary<string, Puzzles> mPuzzlesDict = [];

    public static PuzzlesManager Instance => Singleton<PuzzlesManager>.getInstance();

    /// <summary>The kinds of which the player holds any.</summary>
    public List<Puzzles> mPuzzlesList => [.. mPuzzlesDict.Values.Where(static kind => kind.count != 0)];

    public int mPuzzlesCount => mPuzzlesList.Count;

    [ModuleInitializer]
    internal static void Register()
    {
        ProfileNeighbours.PuzzlesRedPoint = static () => Instance.GetPuzzlesRedPoint();
        GameHooks.SignedUp.Add(32, "puzzles", static reply => Instance.OnUpdateAssetResponse(reply));
        GameHooks.Answered.Add(6, "puzzles", static answer => Instance.OnUpdateAssetResponse(answer.Reply));
        ReceiveRewardRequest.Received.Add(8, "puzzles", static reply => Instance.OnUpdateAssetResponse(reply));
    }

    public Puzzles? GetPuzzlesByType(string type) => mPuzzlesDict.GetValueOrDefault(type);

    /// <summary>How many items can be combined now.</summary>
    public int GetPuzzlesRedPoint() => mPuzzlesDict.Values.Sum(static kind => kind.count / Puzzles.Pieces);

    /// <summary>Kinds that the reply doesn't name keep their counts.</summary>
    public void OnUpdateAssetResponse(Dict? reply)
    {
        if (DictionaryUtil.GetObject(reply, "Puzzles") is not string text || Json.ParseDict(text) is not { } held)
            return;
        foreach (var (type, count) in held)
        {
            mPuzzlesDict.TryAdd(type, new(type));
            mPuzzlesDict[type].count = count is long or double ? Utilities.CastValueInt(count) : 0;
        }
        Stage.Current.Bus.Send(OnUpdatePuzzlesMsg);
    }
}
