namespace Game.Shop;

/// <summary>One thing that came with a purchase: picture, amount, and its name on the child "Type".</summary>
public class PurchaseItemUI : GoodMoreUI;
