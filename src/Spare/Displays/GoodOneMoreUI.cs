namespace Spare.Displays;

/// <summary>A row of its own for one award.</summary>
public class GoodOneMoreUI : GoodMoreUI;
