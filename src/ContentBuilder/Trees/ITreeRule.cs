namespace Keepfall.ContentBuilder;

/// <summary>A rule for trees. Each is a class of its own, listed in <see cref="Trees"/>; it notes mistakes where they stand.</summary>
public interface ITreeRule
{
    void Check(TreeFile file, TableSet tables);
}
