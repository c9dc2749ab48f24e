namespace Game.Slots.Data;

/// <summary>Makes the selection by which a machine's strips follow the player's conditions.</summary>
public interface IConditions
{
    IResultSelector Select(Dict? entries);
}
