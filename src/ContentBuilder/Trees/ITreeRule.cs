namespace Keepfall.ContentBuilder;

/// <summary>A rule for trees, which reports mistakes on their parts. Each is one class, listed in <see cref="Trees"/>.</summary>
public interface ITreeRule
{
    void Check(TreeFile file, TableSet tables);
}
