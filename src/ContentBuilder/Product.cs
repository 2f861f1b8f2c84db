using Keepfall.Engine;

namespace Keepfall.ContentBuilder;

/// <summary>One asset made from a source file. A sprite brings its picture along, which gets a place on an atlas page.</summary>
public sealed record Product(AssetKind Kind, string Folder, string Name, byte[] Data, SourceFile Source, int Line, Picture? Picture = null);
