namespace Keepfall.Game;

/// <summary>Lists the prizes of something under a title.</summary>
[Placeholder("arena")]
public sealed class JBSBoxPrizeDialog : Component
{
    public List<Prize> prizes { get; private set; } = [];

    public void Load(List<Prize> prizes, string title, string smallTitle, string content) => this.prizes = prizes;
}
