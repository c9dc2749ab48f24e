namespace Game.Slots.Data;

/// <summary>
/// The symbols of a data set. A symbol's "Index" is the value that strips, grids and pay rules carry in its place.
/// </summary>
public sealed class ItemManager
{
    public const string SYMBOL_MAP = "SymbolMap";
    public const string MUTIPLER = "Mutipler";
    public const string WEIGHT = "Weights";
    public const string IS_WILD = "IsWild";
    public const string IS_BONUS = "IsBonus";
    public const string IS_FREESPIN = "IsFreespin";
    public const string INDEX = "Index";
    public const string FEATURE_ID = "FeatureId";
    public const string IsLock = "IsLock";
    public const string TB = "TB";
    public const string IS_JACKPOT = "IsJackpot";
    public const string JACKPOT_INDEX = "JackpotIndex";

    public readonly Dictionary<int, ItemInfo> elementInfos = [];
    public readonly Dictionary<string, int> indexMap = [];
    public readonly List<ItemInfo> normalElements = [];
    public readonly List<ItemInfo> wildElements = [];

    private readonly Dictionary<string, List<int>> _tagged = [];

    /// <summary>
    /// Each member's name is a symbol's, its object that symbol's attributes. A symbol without "Index" is the blank.
    /// </summary>
    public ItemManager(Dict? infos)
    {
        foreach (var (name, attributes) in infos ?? [])
        {
            var item = new ItemInfo(attributes as Dict, name);
            if (!elementInfos.TryAdd(item.Index, item))
                throw new MachineFileException(name,
                    $"its Index {item.Index} is also that of {elementInfos[item.Index].name}");
            indexMap[name] = item.Index;
            if (item.isWild) wildElements.Add(item);
            else if (!item.IsBlank()) normalElements.Add(item);
        }
    }

    /// <summary>-1 for an unknown name, with a warning.</summary>
    public int getSymbolIndex(string name)
    {
        if (indexMap.TryGetValue(name, out var index)) return index;
        SlotServices.Current.Warn(name + " dont exists");
        return -1;
    }

    /// <summary>Null for an unknown value, with a warning.</summary>
    public ItemInfo? getSymbolInfo(int index)
    {
        if (elementInfos.TryGetValue(index, out var item)) return item;
        SlotServices.Current.Warn(string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{index} dont exists"));
        return null;
    }

    public List<ItemInfo> getSpecialSymbols(string specialTag) =>
        [.. elementInfos.Values.Where(i => i.getBoolValue(specialTag, false))];

    /// <summary>The first symbol's value that has the tag, or -1.</summary>
    public int getOneSpecialValue(string specialTag)
    {
        foreach (var item in elementInfos.Values)
            if (item.getBoolValue(specialTag, false)) return item.Index;
        return -1;
    }

    /// <summary>False for a value that the map doesn't know.</summary>
    public bool HasTag(int value, string tag) => Tagged(tag).Contains(value);

    /// <summary>The values of all symbols with the tag; looked up once, since symbols never change.</summary>
    internal List<int> Tagged(string tag)
    {
        if (!_tagged.TryGetValue(tag, out var values))
            _tagged[tag] = values = getSpecialSymbols(tag).ConvertAll(i => i.Index);
        return values;
    }

    internal string? NameOf(int value) => elementInfos.GetValueOrDefault(value)?.name;

    public sealed class ItemInfo
    {
        public readonly string name;
        public readonly Dict? info;

        public ItemInfo(Dict? info, string name)
        {
            this.info = info;
            this.name = name;
            Index = getIntValue(INDEX, -1);
            isWild = getBoolValue(IS_WILD, false);
            Mutipler = getIntValue(MUTIPLER, 1);
            Weight = getIntValue(WEIGHT, 1);
            isAdd = getBoolValue("IsAdd", false);
            isLock = getBoolValue(IsLock, false);
            ReplaceIndex = getIntValue("ReplaceIndex", -1);
        }

        /// <summary>The symbol's value; -1 is the blank.</summary>
        public int Index { get; }

        public bool isWild { get; }

        /// <summary>
        /// Multiplies the wins that the symbol takes part in, or adds to their multiplier when <see cref="isAdd"/>.
        /// </summary>
        public int Mutipler { get; }

        /// <summary>For how many symbols this one counts.</summary>
        public int Weight { get; }

        public bool isAdd { get; }
        public bool isLock { get; }

        /// <summary>The value that lines see in this symbol's place; -1 when its own.</summary>
        public int ReplaceIndex { get; }

        public bool isBonus => getBoolValue(IS_BONUS, false);
        public bool isFreespin => getBoolValue(IS_FREESPIN, false);
        public int featureId => getIntValue(FEATURE_ID, -1);
        public bool isJackpot => getBoolValue(IS_JACKPOT, false);
        public int jackpotIndex => getIntValue(JACKPOT_INDEX, 0);
        public bool isStack => getBoolValue("IsStack", false);

        public bool IsBlank() => Index == -1;

        public int getIntValue(string infoName, int defaultValue) => Attributes.Int(info, infoName, defaultValue);
        public float getFloatValue(string infoName, float defaultValue) =>
            Attributes.Float(info, infoName, defaultValue);
        public bool getBoolValue(string infoName, bool defaultValue) => Attributes.Bool(info, infoName, defaultValue);
        public string getStringValue(string infoName, string defaultValue) =>
            Attributes.Text(info, infoName, defaultValue);
    }
}
