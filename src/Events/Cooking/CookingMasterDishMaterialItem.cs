namespace Events.Cooking;

/// <summary>One material with its name and a count: in a recipe, a basket or the storage room.</summary>
public sealed class CookingMasterDishMaterialItem : PlayAnimatorMono
{
    public void RefreshMaterial(CookingMasterDishMaterial material, string count, bool enough)
    {
        PlayAnimation(enough ? "unlock" : "lock");
        Node.ShowMaterial("ContentPanel/Icon", material.id);
        Node.Write("ContentPanel/Text", material.name);
        Node.Write("ContentPanel/CountText", count);
    }
}
