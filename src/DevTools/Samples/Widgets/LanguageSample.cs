namespace Keepfall.Game;

/// <summary>Lists in the studio all texts that code asks for by name.</summary>
public sealed class LanguageSample : Component
{
    public LoopScrollViewV texts = null!;

    protected override void OnStart()
    {
        OwnTables.Load();
        texts.Load(Enum.GetValues<LanguageValueType>().Select(id => (object)id));
    }
}
