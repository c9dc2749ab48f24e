/*
 * Builds a MachineConfig for each usable entry of "SlotInfo", then walks "SlotOrder" to give the
 * machines their unlock levels and their order. Both lists share the same objects; a machine that
 * the order doesn't name stays in Machines alone, with requiredLevel 0.
 */
namespace Game.Slots.Data;

/// <summary>Makes the machines of the sections "SlotInfo", "SlotOrder" and "UnlockLevel".</summary>
internal sealed class MachineConfigParse
{
    public readonly List<MachineConfig> Machines = [];
    public readonly List<MachineConfig> Ordered = [];

    public MachineConfigParse(Dict config)
    {
        var info = DictionaryUtil.GetDictionaryValue(config, "SlotInfo")
            ?? throw new MachineFileException("SlotInfo", "the section is missing");
        var orders = DictionaryUtil.GetListValue(config, "SlotOrder")
            ?? throw new MachineFileException("SlotOrder", "the section is missing");
        var levels = Utilities.ListObjectToListInt(DictionaryUtil.GetListValue(config, "UnlockLevel"));
        foreach (var (name, entry) in info)
            if (entry is Dict section) Machines.Add(Read(name, section));
        for (var i = 0; i < orders.Count; i++)
        {
            // An unknown name is skipped but still uses up its position, so the levels of the
            // machines after it don't shift.
            if (Machines.Find(m => m.name == orders[i] as string) is not { } machine) continue;
            // With levels 1, 5, 10, position 2 gives 10, position 3 gives 10 + 5 * 1 = 15 and
            // position 4 gives 20. An empty list gives 0.
            machine.requiredLevel = LevelOf(i, levels);
            Ordered.Add(machine);
        }
    }

    private MachineConfig Read(string name, Dict entry)
    {
        // SlotIndex is the machine's place in Machines, which holds only if the caller adds each
        // machine before it reads the next.
        var machine = new MachineConfig
        {
            name = name,
            SlotIndex = Machines.Count,
            dataName = DictionaryUtil.GetStringValue(entry, name.ToLowerInvariant(), "DataName"),
            Tag = DictionaryUtil.GetStringValue(entry, "", "Tag"),
            MiniVersion = DictionaryUtil.GetStringValue(entry, "", "MiniVersion"),
            LoadScene = DictionaryUtil.GetStringValue(entry, "SlotMachine", "LoadScene"),
            LuckyFlag = DictionaryUtil.GetBoolValue(entry, false, "LuckyFlag"),
            TwistEnable = DictionaryUtil.GetBoolValue(entry, false, "TwistEnable"),
        };
        // Without a lobby no machine counts as new.
        if (SlotServices.Current.Lobby is not { } lobby || !lobby.IsNewMachine(name)) return machine;
        machine.IsNewMachine = true;
        lobby.LoadNewMachine(machine.nameToLower);
        return machine;
    }

    // Past the list each machine unlocks five levels after the one before it.
    private static int LevelOf(int position, List<int> levels) =>
        levels.Count == 0 ? 0 : position < levels.Count
            ? levels[position] : levels[^1] + 5 * (position - levels.Count + 1);
}
