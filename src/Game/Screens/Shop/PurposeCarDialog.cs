namespace Keepfall.Game;

/// <summary>Uses a card that stands for any fragment of its quality.</summary>
[Placeholder("shop")]
public sealed class PurposeCarDialog : Component, IJumpTarget
{
    public int cardId { get; private set; }

    public void Open(int id) => cardId = id;

    public void Arrive(SystemType system, string[] parameters)
    {
        if (parameters.Number() is { } card) Open(card);
        else Object.Destroy();
        JRedPointTools.SetRedPointModule(RedPointModuleType.万能卡红点, false);
    }
}
