namespace Keepfall.ContentBuilder;

/// <summary>A rule for the configuration tables, which reports mistakes on their rows. Each is one class, listed in <see cref="TableImporter"/>.</summary>
public interface ITableRule
{
    void Check(TableSet tables);
}
