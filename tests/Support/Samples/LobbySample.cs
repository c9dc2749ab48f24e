/*
 * Sets up a lobby without a server: it stands in as the lobby service itself and puts made-up
 * machines, jackpots and a player into the shared config and profile objects. FillSample builds
 * three tables from Machines, merges them into the config, sets the player, and only then starts
 * the jackpot data and feeds it the amounts. The members below it answer the lobby's questions
 * with fixed values.
 */
using Game.Lobby;
using Game.Slots.Data;

namespace Support.Samples;

/// <summary>A lobby for pictures: machines in all states, and a player who has come some way.</summary>
public sealed class LobbySample : Component, ISample, IMachineLobby
{
    /// <summary>
    /// Titles are the keys of all three tables built in FillSample, so they must differ, or a later
    /// machine would replace an earlier one. Pictures holds three names parted by spaces.
    /// </summary>
    static readonly (string Title, string Palette, string Pictures, long Jackpot, int Level, string Tag)[] Machines =
    [
        ("Fantail Gala", "plume", "1f99a 1f33a 1f338", 86_420_150, 1, "HOT"),
        ("Orchard Riot", "fruit", "1f352 1f34b 1f347", 12_805_400, 1, ""),
        ("Sugar Volcano", "sweet", "1f9c1 1f36d 1f369", 9_117_260, 1, "NEW"),
        ("Tidal Trinkets", "sea", "1f531 1f9aa 1f419", 24_630_900, 1, ""),
        ("Frostbell Lodge", "frost", "26c4 1f514 2744-fe0f", 18_090_340, 1, ""),
        ("Clover Kettle", "luck", "1f340 1f308 1fa84", 7_942_030, 1, ""),
        ("Comet Cargo", "space", "1f680 1fa90 1f47d", 33_012_480, 45, ""),
        ("Neon Nine", "neon", "1f3b8 1f4ab 1faa9", 15_300_720, 1, ""),
        ("Sandglass Vault", "relic", "1f3fa 231b 1f42a", 41_777_000, 50, ""),
    ];

    public void FillSample()
    {
        GameConsole.isStart = true;
        SlotServices.Current.Lobby = this;
        Dict info = [], jackpots = [], pools = [];
        foreach (var (title, palette, pictures, jackpot, _, tag) in Machines)
        {
            info[title] = new Dict { ["Title"] = title, ["Palette"] = palette, ["Card"] = pictures, ["Tag"] = tag,
                ["Large"] = tag == "HOT" };
            // One jackpot without settings for each machine, matched by one amount in its list in
            // pools.
            jackpots[title] = new List<object?> { new Dict() };
            pools[title] = new List<object?> { jackpot };
        }
        // SlotOrder and UnlockLevel are both drawn from Machines in its order, so the same
        // position means the same machine.
        QMConfig.Instant.Merge(new Dict
        {
            ["SlotInfo"] = info, ["Jackpot"] = jackpots,
            ["VIP"] = Json.Parse(File.ReadAllText(Engine.Files.Content.File("server/config/VIP.json"))),
            ["SlotOrder"] = Machines.Select(object? (m) => m.Title).ToList(),
            ["UnlockLevel"] = Machines.Select(object? (m) => (long)m.Level).ToList(),
        });
        GroupConfig.levelData = new() { hcoin = 250_000 };
        // Level 38 lies between the unlock levels in use: the machines at 1 are within reach,
        // those at 45 and 50 are not.
        var profile = UserProfile.Instance;
        (profile.coin, profile.gems, profile.lv, profile.exp) = (128_465_000, 1_240, 38, 62_000);
        DataConfigManager.GetInstance().SetData(null);
        JackpotData.Instance.OnSignupResponse();
        // The amounts travel as JSON text inside the message, not as a dictionary.
        JackpotData.Instance.OnMessageReceive(new Dict { [JackpotData.jkptData] = Json.Write(pools) });
    }

    public bool IsHaveNewMachineOffer => false;
    public bool IsNewMachine(string name) => false;
    public void LoadNewMachine(string nameToLower) { }
    public bool CheckMachineIsInFavourite(string name) => false;
    public bool IsOverVersion(string version) => false;
    public bool IsLoading(string bundle) => false;
    /// <summary>
    /// Compares with the lower-case title, and case counts. This one bundle is reported as not
    /// cached, so the lobby has a machine in that state too.
    /// </summary>
    public bool IsCustomCaching(string bundle) => bundle != "frostbell lodge";
}
