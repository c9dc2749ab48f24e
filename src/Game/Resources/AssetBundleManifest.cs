/*
 * Parses the JSON bundle list once into a lookup, then answers questions about hashes and
 * dependencies from it. Names are lowercased both when read and when asked for, so callers may use
 * any case.
 */
using System.Text;

namespace Game.Resources;

/// <summary>What the bundles with files of their own depend on, and in which version they are.</summary>
public sealed class AssetBundleManifest
{
    readonly Dictionary<string, Entry> _bundles;

    AssetBundleManifest(Dictionary<string, Entry> bundles) => _bundles = bundles;

    /// <exception cref="FormatException">The file holds no manifest.</exception>
    public static AssetBundleManifest Read(byte[] file)
    {
        if (Json.Parse(Encoding.UTF8.GetString(file)) is not Dict tree
            || DictionaryUtil.GetDictionaryValue(tree, "bundles") is not { } bundles)
            throw new FormatException("AssetBundleManifest is null ...");
        // Entries whose value isn't a dictionary are dropped, and a missing "needs" becomes an
        // empty array.
        return new(bundles.Where(b => b.Value is Dict).ToDictionary(b => b.Key.ToLowerInvariant(), b => new Entry(
            DictionaryUtil.GetDictStringByKey((Dict)b.Value!, "hash"),
            [.. (DictionaryUtil.GetListValue((Dict)b.Value!, "needs") ?? []).OfType<string>()
                .Select(n => n.ToLowerInvariant())])));
    }

    public bool Has(string name) => _bundles.ContainsKey(name.ToLowerInvariant());

    /// <summary>
    /// An unknown bundle gives an empty string, not an exception.
    /// </summary>
    public string GetAssetBundleHash(string name) => _bundles.GetValueOrDefault(name.ToLowerInvariant())?.Hash ?? "";

    /// <summary>Those of the dependencies too.</summary>
    public IReadOnlyList<string> GetAllDependencies(string name)
    {
        var found = new List<string>();
        Follow(name.ToLowerInvariant());
        return found;

        void Follow(string bundle)
        {
            foreach (var need in _bundles.GetValueOrDefault(bundle)?.Needs ?? [])
            {
                // Skipping the asked bundle and those already found ends cycles. If a needs b and
                // c, and b needs a and c, the answer for a is b, c.
                if (need == name.ToLowerInvariant() || found.Contains(need)) continue;
                found.Add(need);
                Follow(need);
            }
        }
    }

    sealed record Entry(string Hash, string[] Needs);
}
